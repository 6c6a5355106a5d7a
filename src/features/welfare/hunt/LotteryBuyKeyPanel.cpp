/*
 * Runs the dialog that sells keys through the mall. OnShow takes the draw in question from its
 * data, and Reset lays out the offer with as many keys as are lacking. Price and count change
 * separately and meet in showPrice. OnBuyButton notes what it orders before it sends the request;
 * OnBuySuccess compares the event with that note and turns the offer into a receipt.
 */
#include "features/welfare/hunt/LotteryBuyKeyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/MallEvents.h"
#include "features/functions/function_helper.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "world/player/ofPlayer.h"

namespace ModuleLottery {
using GameData::item_helper;

DESCRIBE(LotteryBuyKeyPanel)

constexpr int64_t MAX_NUM = 999;

KeyPair::KeyPair(ChildOrigin from)
    : gift_(from, "Container_jinbi/Container_wupin"),
      key_(from, "Container_yuaoshi/Container_wupin"),
      giftName_(from, "Container_jinbi/Label_txtyinbishuliang"),
      keyName_(from, "Container_yuaoshi/Label_txtyaoshimingzi") {}

// One count serves both, as each key brings one gift: 3 keys show 3 gifts. An item without a name
// leaves its label blank.
void KeyPair::show(const Lottery& lottery, int64_t count) const {
  gift_->SetItemData(lottery.giveItemId, count);
  key_->SetItemData(lottery.costItemId, count);
  giftName_->text(item_helper::GetItemName(lottery.giveItemId).value_or(""));
  keyName_->text(item_helper::GetItemName(lottery.costItemId).value_or(""));
}

void LotteryBuyKeyPanel::OnEnable() { listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &LotteryBuyKeyPanel::OnBuySuccess); }

void LotteryBuyKeyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _wrapperData = cast<LotteryBuyKeyWrapper>(data.object());
  ofPlayer<MallDataManager>()->UpdateMallData(false);  // it sells at the price that is shown here
  if (_wrapperData) Reset();
  // Only a panel that could be filled listens. Where the tables lack the key Reset has failed, and takePrice would fail
  // at each new price: the shops that listen after this panel wouldn't hear of it.
  listen(MallEvents::MALL_INFO_UPDATE, &LotteryBuyKeyPanel::takePrice);
  BasePanel::OnShow(data);
}

void LotteryBuyKeyPanel::Reset() {
  SCRIPTED(Reset);
  constexpr int32_t kHelp = 25666;
  const Lottery& lottery = *_wrapperData->lottery;
  // Forgets an order from an earlier showing, so that its late answer can't turn the new offer
  // into a receipt.
  ordered_ = 0;
  offer_.show(true);
  bought_.show(false);
  onlyAsk_->on(LotteryRunButton::asksByBox());
  const auto feature = GameData::function_helper::GetFunction(lottery.functionId);
  help_->text(ExtensionUtil::ToLanguage(kHelp, item_helper::GetItemName(lottery.giveItemId),
                                        item_helper::GetItemName(lottery.costItemId),
                                        feature ? ExtensionUtil::ToLanguage(feature->name()) : ""));
  offered_.show(lottery, 1);
  // Starts at what is lacking: with 10 needed and 4 in hand, at 6.
  count_.reset(_wrapperData->totalCount - _wrapperData->leftCount, MAX_NUM);
  // Comes after the count, because the total is multiplied from it.
  takePrice();
}

// Without a price the amount becomes 0, which blanks the total and stops OnBuyButton; the icon
// keeps its last picture.
void LotteryBuyKeyPanel::takePrice() {
  const auto price = _wrapperData ? _wrapperData->lottery->keyPrice() : std::nullopt;
  _price = price ? price->amount : 0;
  if (price) currency_->SetIcon(item_helper::GetIcon(price->currency));
  showPrice();
}

void LotteryBuyKeyPanel::showPrice() {
  total_->text(_price == 0 ? "" : ExtensionUtil::ToShort(_price * count_.value()));
}

void LotteryBuyKeyPanel::UpdateInputValue(double value) {
  SCRIPTED(UpdateInputValue, value);
  // Clamps before it truncates, so that a huge number never reaches the conversion: 0 becomes 1,
  // 3.7 becomes 3 and 2500 becomes 999.
  count_.choose(trunc64(std::clamp(value, 1.0, double(MAX_NUM))));
}

void LotteryBuyKeyPanel::OnInputBuyNum() {
  SCRIPTED(OnInputBuyNum);
  const auto take = bind(this, &LotteryBuyKeyPanel::UpdateInputValue);
  openNumberPad(countText_.node(), take, take);
}

void LotteryBuyKeyPanel::OnBuyButton() {
  SCRIPTED(OnBuyButton);
  if (!_wrapperData) return;
  const auto mall = ofPlayer<MallDataManager>();
  const auto goods = mall->GetMallDataByItemId(_wrapperData->lottery->costItemId);
  if (!goods || _price == 0) return;
  ordered_ = goods->Id();
  // The player can still change the stepper before the answer comes, so the receipt needs the
  // count that was sent.
  orderedCount_ = count_.value();
  MallManager::Instance()->RequireBuyMallItem(goods->Version(), goods->Id(), goods->ItemID(), double(orderedCount_));
}

void LotteryBuyKeyPanel::OnBuySuccess(int32_t mallId) {
  SCRIPTED(OnBuySuccess, mallId);
  // The event also tells of other purchases. An id of 0 is refused by itself, as it would match
  // the state in which nothing is ordered.
  if (mallId != ordered_ || ordered_ == 0) return;
  ordered_ = 0;
  offer_.show(false);
  bought_.show(true);
  gained_.show(*_wrapperData->lottery, orderedCount_);
}

void LotteryBuyKeyPanel::OnNoPromtClick(KToggle* toggle, bool isOn) {
  SCRIPTED(OnNoPromtClick, toggle, isOn);
  // Kept with LotteryRunButton, where Reset reads it back, so the tick outlasts this showing.
  LotteryRunButton::asksByBox(isOn);
}

}  // namespace ModuleLottery
