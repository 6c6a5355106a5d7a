#pragma once
#include "protocol/territories.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCrossManor {

// One of the best players, with his score.
class CrossManorScoreItem : public ItemOf<Ref<PbCrossRankRoleData>> {
  CLASS(CrossManorScoreItem, KListItemBase);
  void Refresh() override;

 protected:
  virtual std::string valueText() const;

 private:
  Child<eng::Text> name_{this, "Label_txtmingzi"}, value_{this, "Label_txtshuliang"};
};

class CrossManorKillItem : public CrossManorScoreItem {
  CLASS(CrossManorKillItem, CrossManorScoreItem);

 protected:
  std::string valueText() const override;
};

// What holding a territory has brought, and who has done most for it. CrossManorData opens it, and when one of its
// buttons has closed it, opens the next one.
class CrossManorRewardTipsPanel : public BasePanel {
  CLASS(CrossManorRewardTipsPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void OnClickGetBtn();
  void OnClickCloseBtn();
  void onBackKey() override { OnClickCloseBtn(); }

 private:
  Ref<PbCrossTerritoryReward> _data;
  Child<eng::Node> body_{this, "Container_wanfashuoming"};
  Child<eng::Text> title_{body_, "Label_txtTitle"};
  View<ItemGrid> reward_{body_, "Container_wupin"};
  Child<KButton> get_{body_, "Button_lingqu", &CrossManorRewardTipsPanel::OnClickGetBtn};
  Caption getLabel_{get_, "label", 13299};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &CrossManorRewardTipsPanel::OnClickCloseBtn};
  Child<KScrollView> scores_{body_, "Container_jifentongji/ScrollView_tequan"};
  Child<KScrollView> kills_{body_, "Container_jishatongji/ScrollView_tequan"};
};

}  // namespace ModuleCrossManor
