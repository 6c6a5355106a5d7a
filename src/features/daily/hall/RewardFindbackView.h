#pragma once
#include "features/daily/DailyActivityData.h"
#include "ui/kit/kit.h"
#include "ui/kit/KToggle.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/items/RewardState.h"

namespace ModuleDailyActivity {

CONSTANTS(FindbackType, Gold = 1, Diamonds = 2);  // what missed rewards are bought with

// An activity with runs that the player has missed. Only diamonds buy the extra ones.
class RewardFindbackItem : public ItemOf<Ref<PbRetrieveData>> {
  CLASS(RewardFindbackItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void UpdateFindbackType(int32_t findbackType);
  void OnClickFindbackBtn();

 private:
  std::string textOfRuns() const;
  bool hasExtraRuns() const;

  int32_t _findbackType = FindbackType::Diamonds;
  Ref<GameData::daily> _daliyCfg;
  Child<eng::Text> name_{this, "Label_txtrenwumingzi"};
  Child<eng::Text> runs_{this, "Label_txtzhaohuicishu"};
  Child<KButton> find_{this, "Button_zhaohui", &RewardFindbackItem::OnClickFindbackBtn};
  Caption findCaption_{find_, "label", 53607};
  ItemStrip rewards_{this, "ScrollView_jianliliebiao"};
  Child<eng::Text> price_{this, "Label_txtjiage"};
  View<IconContainer> currency_{this, "Container_icon"};
};

// The rewards of missed activities: one at a time, or all at once.
class RewardFindbackView : public KContainer {
  CLASS(RewardFindbackView, KContainer);
  void OnEnable() override;
  void OnToggleChanged(KToggle* toggle, bool state);
  void UpdateItemList();
  void OnYiJianZhaohui();
  void ConfirmAction();

 private:
  void choose(int32_t findbackType);
  void showNews();

  int32_t _findbackType = FindbackType::Diamonds, _onceCost = -1;
  std::optional<int32_t> askedType_;  // what the question about all of them names; none: the scripts ask their own
  Child<KList> list_{this, "ScrollView_liebiao/mask/content", {.columns = 2, .gapBelow = 5, .gapBeside = 5}};
  Child<eng::Node> filter_{this, "Container_shaixuanqi"};
  Caption caption_{filter_, "Label_txtzhaohuileixing", 53601};
  Caption goldCaption_{filter_, "Label_txtjinbizhaohui", 53603};
  Caption diamondsCaption_{filter_, "Label_txtbangzhuanzhaohui", 53602};
  Child<KToggle> gold_{filter_, "Toggle_jinbizhaohui", [this](bool isOn) { OnToggleChanged(gold_.get(), isOn); }};
  Child<KToggle> diamonds_{filter_, "Toggle_bangzhuanzhaohui",
                           [this](bool isOn) { OnToggleChanged(diamonds_.get(), isOn); }};
  Child<KButton> all_{filter_, "Button_yijianzhaohui", &RewardFindbackView::OnYiJianZhaohui};
};

}  // namespace ModuleDailyActivity
