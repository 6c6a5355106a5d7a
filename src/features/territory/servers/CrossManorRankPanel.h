/*
 * Declares the ranking panel, the row of its list and the line for the player himself. Row and
 * line each hold a RankColumns, so their columns are filled alike. The panel's parts hang below
 * body_, and the chosen rank type decides which answers it accepts.
 */
#pragma once
#include "protocol/territories.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/PageableScrollView.h"
#include "ui/widgets/people/RankColumns.h"

namespace ModuleCrossManor {

class CrossManorPlayerRankItem : public ItemOf<Ref<PbCrossRankRoleData>> {
  CLASS(CrossManorPlayerRankItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { mark_.show(selected); }

 private:
  // Must stay above the medals and stripes, which are built from it: members are initialised in
  // the order they are declared.
  Child<eng::Node> backs_{this, "Container_bg"};
  // The order counts: Refresh shows the element at index i for place i + 1.
  Child<eng::Node> medals_[3]{{backs_, "ScaleImage_sharedliebiaobg1st"},
                              {backs_, "ScaleImage_sharedliebiaobg2st"},
                              {backs_, "ScaleImage_sharedliebiaobg3st"}};
  Child<eng::Node> odd_{backs_, "ScaleImage_sharedGridBg"}, even_{backs_, "ScaleImage_sharedGridBg02"};
  Child<eng::Node> mark_{this, "Container_xuanzhong"};
  RankColumns columns_{this};
};

class MySelfRankView : public KContainer {
  CLASS(MySelfRankView, KContainer);
  void SetData(const Ref<PbCrossRankRoleData>& row);  // none: he has no place

 private:
  RankColumns columns_{this};
};

// The two rankings of the players who fight for the territories.
class CrossManorRankPanel : public BasePanel {
  CLASS(CrossManorRankPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnToggleGroupChanged(KToggleGroup* group, int32_t index);
  void OnCrossTerritoryRankReq();

 private:
  // Stays 0 until the first tab is handled, then holds 2 for the first tab and 1 for the second.
  // Answers of another type are ignored.
  int32_t _curRankType = 0;  // as the server counts them
  Child<eng::Node> body_{this, "Container_jishapaiming"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> back_{body_, "Button_anniuback", &BasePanel::ClosePanel};
  Child<eng::Text> title_{body_, "Label_txtTitle"};
  Child<eng::Node> heads_{body_, "Container_fenyeqian"};
  Caption realmHead_{heads_, "Label_txtmiaoshu1", 57386}, nameHead_{heads_, "Label_txtmiaoshu2", 57387};
  Caption serverHead_{heads_, "Label_txtmiaoshu3", 57388};
  Child<eng::Text> scoreHead_{heads_, "Label_txtmiaoshu4"};
  Caption note_{body_, "Label_txtgongxunjiangli", 57391};
  View<PageableScrollView> players_{body_, "ScrollView_zhanlibang", {.columns = 1, .items = 40}};
  View<MySelfRankView> me_{body_, "Container_zijipaihang"};
  // OnShow calls the same handler itself for the first tab.
  Child<KToggleGroup> tabs_{body_, "ToggleGroup_caidan", &CrossManorRankPanel::OnToggleGroupChanged};
};

}  // namespace ModuleCrossManor
