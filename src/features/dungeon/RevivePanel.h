#pragma once
#include "features/dungeon/ReviveData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/artisticNumbers.h"
#include "ui/widgets/items/IconContainer.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleCopy {

// For a player who has died; it is opened with a ReviveData. When its time is up he is revived at the entrance. Some
// instances let him choose before: the entrance at once, or the very spot for diamonds.
class RevivePanel : public BasePanel {
  CLASS(RevivePanel, BasePanel);
  CONSTANT(int32_t, REVIVE_AT_PLACE, 1);
  CONSTANT(int32_t, REVIVE_BORN_POSTION, 2);
  TEXT_CONSTANT(key, "autobuyrevive");  // the preference of the device, and its two values
  CONSTANT(int32_t, NOT_AUTO_BUY_REVIVE, 0);
  CONSTANT(int32_t, AUTO_BUY_REVIVE, 1);
  FIELD(0, int32_t, revive_type);  // what the instance offers

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void Refresh(const Ref<ReviveData>& data);
  void OnBack();
  void onBackKey() override;  // back to the entrance, once he may: nobody stays dead behind a closed panel
  void Revive(int32_t reviveType);
  void OnReviveImmeBtnClick();
  void OnReviveAtPlaceBtnClick();
  void OnAutoBuyReviveChange(KToggle* toggle, bool value);
  void AddAutoBuyReviveTimer();
  void DelAutoBuyReviveTimer();
  // One who keeps dying waits for the entrance: the first two show that wait, and the third ends it.
  void CallBack0(int32_t secondsLocked);
  void TransportCallBack(int32_t secondsLeft);
  void CallBack1();
  // stop the revival, the lock, the notice
  void DelTimer();
  void DelTimer0();
  void DeleteTransportTimer();

 private:
  static constexpr int32_t kChoice = 1, kChoiceAfterWait = 3;  // values of revive_type
  static constexpr int32_t kAtEntranceText = 17751;
  bool offersChoice() const { return revive_type == kChoice || revive_type == kChoiceAfterWait; }
  bool canPay() const;
  void showChoice();
  void lockEntrance();
  void reviveAndClose(int32_t reviveType);

  Child<eng::Node> choice_{this, "Container_revive"};
  Child<eng::Image> choiceShade_{choice_, "ScaleImage_sharedZhezhao"};
  Child<eng::Node> box_{choice_, "Container_shuliangxuanze"};
  Caption title_{box_, "Container_title/Label_txtTitle", 33013};
  Child<eng::Text> killer_{box_, "Label_txtyibeijibai"};
  Child<eng::Text> cost_{box_, "Container_reviveDiamondCost/Label_txtxiaohaotishi"};
  View<IconContainer> currency_{box_, "Container_reviveDiamondCost/Container_icon"};
  Child<eng::Text> timeLeft_{box_, "Label_txtleavetime"};
  Child<KToggle> autoBuy_{box_, "Container_buzaitishi/Toggle_pingbi", &RevivePanel::OnAutoBuyReviveChange};
  Child<eng::Text> autoBuyLabel_{box_, "Container_buzaitishi/Label_txtpingbitaren"};
  Child<KButton> atEntrance_{box_, "Button_quxiao", &RevivePanel::OnReviveImmeBtnClick};
  Caption atEntranceLabel_{atEntrance_, "label", kAtEntranceText};
  Child<KButton> onTheSpot_{box_, "Button_queding", &RevivePanel::OnReviveAtPlaceBtnClick};
  Caption onTheSpotLabel_{onTheSpot_, "label", 17752};

  Child<eng::Node> automatic_{this, "Container_zidongfuhuo"};
  Child<eng::Image> automaticShade_{automatic_, "ScaleImage_sharedZhezhao"};
  View<ArtisticNumberList> digits_{automatic_, "Container_num"};

  Ref<ReviveData> death_;
  SecondsLeft untilRevival_{this}, untilUnlocked_{this}, untilTransport_{this}, untilPurchase_{this};
};

}  // namespace ModuleCopy
