/*
 * Declares the dialog that sells keys, with its two pages, offer_ and bought_, of which one shows
 * at a time. Both hold the same pair of pictures, so KeyPair is built once on each. The count
 * comes from a stepper or from a number pad, and the total follows it.
 */
#pragma once
#include "features/mall/MallItemData.h"
#include "features/welfare/hunt/LotteryRunButton.h"
#include "ui/kit/KDummyButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/NumberStepper.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleLottery {

// A key, and what comes with it. They stand on the offer, and again when it is bought.
class KeyPair {
 public:
  // The paths inside are fixed, so the node passed in must have the same branches as the offer and
  // the receipt.
  explicit KeyPair(ChildOrigin from);
  void show(const Lottery& lottery, int64_t count) const;

 private:
  View<ItemGrid> gift_, key_;
  Child<eng::Text> giftName_, keyName_;
};

// Sells the keys that a draw lacks. A tick makes a mere question of it, from then on.
class LotteryBuyKeyPanel : public BasePanel {
  CLASS(LotteryBuyKeyPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void Reset();
  void UpdateInputValue(double value);
  void OnInputBuyNum();
  void OnBuyButton();
  void OnBuySuccess(int32_t mallId);
  void OnNoPromtClick(KToggle* toggle, bool isOn);

 private:
  // Reads the price anew and ends in showPrice. It runs at a reset and whenever the mall's data
  // changes.
  void takePrice();
  // Multiplies the price already held, so the stepper can call it at each step without another
  // lookup.
  void showPrice();
  // Null when the panel was opened without such data; the price is then 0 and buying does nothing.
  Ref<LotteryBuyKeyWrapper> _wrapperData;
  int64_t _price = 0;    // of one; 0: it has none
  int32_t ordered_ = 0;  // goods of the mall; 0: none
  int64_t orderedCount_ = 0;
  Child<KButton> close_{this, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<eng::Node> offer_{this, "Container_middleCenter"}, bought_{this, "Container_xiaotanchuang"};
  KeyPair offered_{offer_}, gained_{bought_};
  Child<eng::Node> counts_{offer_, "Container_goumaishuliang"};
  // Reports its changes to showPrice, so the total keeps pace with the count.
  NumberStepper count_{counts_,
                       {.plus = "Container_shuliang/Button_jia",
                        .minus = "Container_shuliang/Button_jian",
                        .label = "Container_shuliang/Label_txtgoumaishuliang",
                        .restsAtEnds = true},
                       &LotteryBuyKeyPanel::showPrice};
  // Lies on the label in which the stepper writes its number, so a tap on the number opens the
  // pad.
  View<KDummyButton> countText_{counts_, "Container_shuliang/Label_txtgoumaishuliang",
                                &LotteryBuyKeyPanel::OnInputBuyNum};
  View<IconContainer> currency_{counts_, "Container_jiage/Container_icon"};
  Child<eng::Text> total_{counts_, "Container_jiage/Label_txtjinbishuliang"}, help_{counts_, "Label_txtxiangou"};
  Caption priceLabel_{counts_, "Container_jiage/Label_txtjiage", 17213};
  Caption countLabel_{counts_, "Container_shuliang/Label_txtshuliang", 17217};
  Child<KToggle> onlyAsk_{offer_, "Container_buzaitishi/Toggle_pingbi", &LotteryBuyKeyPanel::OnNoPromtClick};
  Caption onlyAskLabel_{offer_, "Container_buzaitishi/Label_txtpingbitaren", 200024};
  Child<KButton> buy_{offer_, "Button_goumai", &LotteryBuyKeyPanel::OnBuyButton};
  Caption buyLabel_{buy_, "label", 34507}, title_{offer_, "Container_title/Label_txtTitle", 13244};
  Child<KButton> done_{bought_, "Button_queren", &BasePanel::ClosePanel};
  Caption doneLabel_{done_, "label", 3010}, boughtTitle_{bought_, "Container_title/Label_txtTitle", 200026};
};

}  // namespace ModuleLottery
