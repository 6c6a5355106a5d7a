/*
 * Declares the ranking panel and its parts: the menu of rankings, the rows, the player's own row
 * and the view of a title. Each part binds itself to named nodes of the layout when it is
 * constructed, so a name here must match the layout. Members are initialised in the order of their
 * declaration, so a node that others are looked up in has to stand before them.
 */
#pragma once
#include "features/rankings/RankDataManager.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/kit.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/people/RankColumns.h"
#include "ui/widgets/people/TitleHolder.h"

namespace ModuleRank {

// An entry of the menu; its name is read from the ranking on each Refresh, and its mark follows
// the selection.
class RankTypeItem : public ItemOf<Ref<RankData>> {
  CLASS(RankTypeItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { mark_.show(selected); }

 private:
  Child<eng::Image> mark_{this, "Image_checkmark"};
  Child<eng::Text> name_{this, "Label_label"};
};

// A row of the list. The list may hand it no record, so each use of record() is checked first.
class RankPlayerItem : public ItemOf<Ref<RankPlayer>> {
  CLASS(RankPlayerItem, KListItemBase);
  void Refresh() override;
  void RefreshAlliancePost();  // his title: an effect by its name, or an icon by its number
  void ShowTitleDetail();
  void ShowSelected(bool selected) override { frame_.show(selected); }

 private:
  // The index is the place less one: medals_[0] belongs to the first.
  Child<eng::Node> medals_[3]{{this, "Container_bg/ScaleImage_sharedliebiaobg1st"},
                              {this, "Container_bg/ScaleImage_sharedliebiaobg2st"},
                              {this, "Container_bg/ScaleImage_sharedliebiaobg3st"}};
  Child<eng::Node> frame_{this, "Container_xuanzhong", kOptional};
  RankColumns columns_{this};
  // Icon, effect and button share one node, so hiding the title's icon container hides the effect
  // and the button with it.
  View<IconContainer> titleIcon_{this, "Container_title"};
  View<TitleHolder> titleEffect_{this, "Container_title"};
  View<KDummyButton> titleButton_{this, "Container_title", &RankPlayerItem::ShowTitleDetail};
};

// The player's own place, drawn with the same columns as the rows but outside the list, so it has
// neither medals nor a title.
class RankPlayerSelfItem : public KContainer {
  CLASS(RankPlayerSelfItem, KContainer);
  void Data(const Ref<RankPlayer>& player);  // none: he has no place

 private:
  RankColumns columns_{this};
};

// What a title gives, and where it comes from.
class RankTitleDetailView : public PopupView {
  CLASS(RankTitleDetailView, PopupView);
  void SetTitle(int32_t titleId);
  void RefreshAttr();
  void RefershFightForce();
  void RefershTitle();

 private:
  // One attribute of the title. The index completes both node names: 2 gives Label_txtshuxing2 for
  // the name and Label_txtshuxingshu2 for the value.
  struct Line {
    Line(ChildOrigin from, int32_t index)
        : name(from, "Label_txtshuxing" + toText(index)), value(from, "Label_txtshuxingshu" + toText(index)) {}
    Child<eng::Text> name, value;
  };
  void goToTitles();

  // The title last asked for; it is kept even if the table does not know it and the view hides.
  int32_t _selectedTitleId = 0;
  // Parent of the parts below, which are looked up in it while the view is constructed; it must
  // stay ahead of them.
  Child<eng::Node> body_{this, "Container_lingzhutishikuang"};
  View<TitleHolder> effect_{body_, "Container_chenghao"};
  View<ArtNumberList> force_{body_, "Container_chenghaozhanli/List_zhanli"};
  Child<eng::Node> source_{body_, "Container_chenghaolaiyuan"};
  Caption sourceCaption_{source_, "Label_txtchenghaolaiyuan", 25002};
  Child<eng::Text> sourceText_{source_, "Label_txtlaiyuan"};
  Child<KButton> follow_{source_, "Button_qianwangchakan", &RankTitleDetailView::goToTitles};
  Caption followCaption_{follow_, "label", 200034};
  Child<eng::Node> attributes_{body_, "Container_chenghaoshuxing"};
  Caption attributesCaption_{attributes_, "Label_txtchenghaoshuxing", 25001};
  // The size of this array is also the limit for RefreshAttr, which goes by std::size; a fifth
  // line needs only its node and an entry here.
  Line lines_[4]{{attributes_, 0}, {attributes_, 1}, {attributes_, 2}, {attributes_, 3}};
  Child<KButton> close_{body_, "Container_lingzhutishikuang/Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
};

class RankPanel : public BasePanel {
  CLASS(RankPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshRankTypeMenu();
  void RefreshMenuDesc();  // the heads of the columns
  void OnSelectedRankTypeChanged(KList* list, int32_t index);
  void OnPlayerClick(KList* list, KListItemBase* item);
  void OnUpdateRankType(int32_t rankId);
  void OnUpdateRankSelf(int32_t rankId);
  void OnShowTitleDetail(int32_t titleId);
  void RefreshRankPlayerList();
  void RefreshSelfRankInfo();

 private:
  Ref<RankData> chosen() const;  // none: no ranking is open
  void askPlace();

  // The menu's rankings as they were at the last RefreshRankTypeMenu. _selectedIndex counts in
  // this list, so the two are only meaningful together.
  Ref<List<Ref<RankData>>> _rankDataList;
  int32_t _selectedIndex = 0;
  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  View<RankPlayerSelfItem> me_{this, "Container_zijipaihang"};
  Child<KList> types_{this,
                      "ScrollView_zhuangbeimingzi/mask/content",
                      {.columns = 3, .gapBeside = 10},
                      &RankPanel::OnSelectedRankTypeChanged};
  // Declared before players_, whose node lies inside it.
  Child<KScrollView> window_{this, "ScrollView_zhanlibang"};
  Child<KList> players_{window_, "mask/content", {.columns = 1}};
  Child<eng::Node> heads_{this, "Container_fenyeqian"};
  Caption realmHead_{heads_, "Label_txtmiaoshu1", 20834};
  Caption nameHead_{heads_, "Label_txtmiaoshu2", 57387};
  // These two heads change with the ranking, while the two captions above keep fixed texts.
  Child<eng::Text> valueHead_{heads_, "Label_txtmiaoshu3"}, extraHead_{heads_, "Label_txtmiaoshu4"};
  View<RankTitleDetailView> title_{this, "Container_lingzhutishi"};
  Child<eng::Image> fade_{this, "ScaleImage_sharedliebiaozhezao"};
  // Shown for a few rankings only; RefreshSelfRankInfo picks them and the text.
  Child<eng::Text> note_{this, "Label_txttishi"};
};

}  // namespace ModuleRank
