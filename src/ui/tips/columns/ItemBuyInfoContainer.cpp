/*
 * Lets the player set how many of a stack to buy and shows the total price, in the mall, the guild
 * depot or the festival exchange. fill finds the offer and its price and starts with a count of 1.
 * The buttons and the confirmed number of the pad go through ConfirmInputValue, which applies the
 * limits, to choose, which stores the count in the data of the feature. showCount changes just the
 * display, so a number being typed stays apart from the confirmed _buyNum.
 */
#include "ui/tips/columns/ItemBuyInfoContainer.h"

#include "core/ExtensionUtil.h"
#include "events/MallEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/guild/GuildDataManager.h"
#include "features/mall/MallDataManager.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/combat/levelHelpers.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/columns/ToolTipColumn.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleCommonUI {

DESCRIBE(ItemBuyInfoContainer)

void ItemBuyInfoContainer::OnCreate() { movePivot(*count_.node().rect(), {0.5f, 0.5f}); }

void ItemBuyInfoContainer::OnEnable() { listen(MallEvents::MALL_INFO_UPDATE, &ItemBuyInfoContainer::onNewPrices); }

// What the mall offers in this tooltip; none elsewhere.
Ref<MallItemData> ItemBuyInfoContainer::offer() const {
  // _data may still be null here: onNewPrices listens from OnEnable on and does not wait for a
  // first fill.
  const auto goods = _data ? cast<MallDataInfo>(stack()) : nullptr;
  return goods && _data->Context == PanelName::Mall
             ? ofPlayer<MallDataManager>()->MallDataDict->entries.get(goods->MallId)
             : nullptr;
}

void ItemBuyInfoContainer::fill() {
  _mallData = offer();
  Visible(_mallData || _data->Context == PanelName::GuildDepot ||
          _data->Context == PanelName::ExchangeFestivalActivity);
  // From here on the context is one of the three, so the last else of the price branch below
  // stands for the exchange.
  if (!Visible()) return;
  condition_.show(false);
  countRow_.show(stack()->MaxStackCount() > 1);
  most_.show(true);
  priceRow_.show(true);
  if (_mallData)
    FillMallContent();
  else if (_data->Context == PanelName::GuildDepot)
    setPrice(20784, 63, ofPlayer<GuildDataManager>()->depotRewardExchangeScore());
  else
    setPrice(17213, ofPlayer<ActivityDataManager>()->currentExchange->costItemId(),
             ofPlayer<ActivityDataManager>()->currentExchange->costItemCount());
  choose(1);
}

// The count stays, also one that he is typing.
void ItemBuyInfoContainer::onNewPrices() {
  const bool isOffer = bool(_mallData);
  _mallData = offer();
  // The whole column is refreshed, as this section may now hide and the sections below it have to
  // move up.
  if (!_mallData && isOffer) return node().above<ToolTipColumn>()->Refresh();  // it has ended
  if (!_mallData) return;
  FillMallContent();
  const double shown = shownNum_;
  // The two counts differ while the pad holds an unconfirmed number. ConfirmInputValue fits
  // _buyNum to the new limits but also overwrites the display, so the typed number is put back
  // afterwards, now multiplied by the new price. With 3 confirmed and 25 typed, 3 is checked and
  // 25 is shown again.
  const bool isTyping = shown != _buyNum;
  ConfirmInputValue(_buyNum);
  if (isTyping) showCount(shown);
  node().above<ToolTipColumn>()->RecalculatePropertySize();  // there may be a limit now
}

void ItemBuyInfoContainer::FillMallContent() {
  SCRIPTED(FillMallContent);
  constexpr int32_t kLimitText = 17209;
  const auto conditions = _mallData->Condition();
  const bool isLocked = conditions && PlayerAvatar::Player()->CheckLimitWithIntIntDictionary(conditions, false) != 0;
  // An unmet condition takes the line before the stock does. Without either, the line is hidden
  // and RecalculatePropertySize closes the gap.
  condition_.show(isLocked || _mallData->StockNum() > 0);
  condition_->text(isLocked ? GameData::player_condition_helper::GetLimitTipsByIntDictionary(conditions)
                            : ExtensionUtil::ToLanguage(kLimitText, _mallData->StockNum()));
  most_.show(_mallData->IsShowMaxBtn());
  // Cleared first: with an empty price list the loop below does not run, and the price of the
  // former offer would stay.
  _price = 0;
  const auto prices = _mallData->BuyPrice();
  priceRow_.show(prices->size() > 0);
  for (const auto& [currency, amount] : *prices) setPrice(17213, currency, amount);  // the last one counts
}

// Leaves amount_ as it was, so showCount has to follow: through choose in fill, through
// ConfirmInputValue in onNewPrices.
void ItemBuyInfoContainer::setPrice(int32_t titleId, int32_t currency, int64_t price) {
  _costItemId = currency;
  _price = price;
  priceTitle_->text(ExtensionUtil::ToLanguage(titleId));
  currency_->SetIcon(GameData::item_helper::GetIcon(currency));
}

void ItemBuyInfoContainer::RecalculatePropertySize() {
  SCRIPTED(RecalculatePropertySize);
  if (!Visible()) return;
  // Offsets grow downward as negative y. With the condition and the count row both shown, the
  // count row is at -42 and the price row at -94, so the section is 94 higher than the price row;
  // with neither, the price row starts at 0.
  const float countY = condition_.node().activeSelf() ? -42 : 0;
  const float priceY = countRow_->activeSelf() ? countY - 52 : countY;
  condition_.node().localPos({});
  countRow_->localPos({0, countY, 0});
  priceRow_->localPos({0, priceY, 0});
  node().rect()->size({0, priceRow_->rect()->height() - priceY});
}

void ItemBuyInfoContainer::OnClickAddBtn() {
  SCRIPTED(OnClickAddBtn);
  ConfirmInputValue(_buyNum + 1);
}

void ItemBuyInfoContainer::OnClickSubBtn() {
  SCRIPTED(OnClickSubBtn);
  if (_buyNum > 1) ConfirmInputValue(_buyNum - 1);
}

void ItemBuyInfoContainer::OnClickMaxBtn() {
  SCRIPTED(OnClickMaxBtn);
  const double most = double(stack()->MaxStackCount());
  // For a mall offer ConfirmInputValue does not look at what the player owns, so that is done
  // here. If he cannot pay for one, the 0 from affordable() becomes 1 there.
  ConfirmInputValue(_mallData ? std::min(most, affordable()) : most);
}

void ItemBuyInfoContainer::OnClickNumInputBtn() {
  SCRIPTED(OnClickNumInputBtn);
  openNumberPad(count_.node(), bind(this, &ItemBuyInfoContainer::UpdateInputValue),
                bind(this, &ItemBuyInfoContainer::ConfirmInputValue));
}

// Only shows it: the player is still typing.
void ItemBuyInfoContainer::UpdateInputValue(double value) {
  SCRIPTED(UpdateInputValue, value);
  showCount(value > 0 ? value : 1);
}

void ItemBuyInfoContainer::ConfirmInputValue(double value) {
  SCRIPTED(ConfirmInputValue, value);
  if (_mallData) {
    if (_mallData->StockNum() > 0) value = std::min<double>(value, _mallData->left());
    // The lower bound is applied last and wins. With 8 left and at most 5 in one purchase, 20
    // becomes 5; with none left the count is 1.
    choose(std::max(1.0, std::min<double>(value, double(_mallData->SingleBuyMaxNum()))));
  } else if (value < 1) {
    choose(1);
  } else if (_data->Context == PanelName::GuildDepot) {
    // The cap at INT32_MAX keeps the value in range for trunc32 in choose.
    choose(std::min({value, double(stack()->MaxStackCount()), double(INT32_MAX)}));
  } else {
    const auto exchange = ofPlayer<ActivityDataManager>()->currentExchange;
    // With a limit of 10 and 7 already bought, at most 3 remain; a limit that is used up still
    // leaves 1 at this step. A LimitNum of 0 sets no bound.
    if (exchange->LimitNum() > 0)
      value = std::min<double>(value, std::max(exchange->LimitNum() - exchange->BuyNum(), 1));
    // affordable() returns 0 for a price of 0, so it is left out then; otherwise something free
    // would get a count of 0.
    choose(std::min(_price > 0 ? std::min(value, affordable()) : value, double(INT32_MAX)));
  }
}

double ItemBuyInfoContainer::affordable() const {
  const int64_t owned = BagDataManager::ofPlayer(BagType::ItemBag)->GetNum(GameData::shownItemId(_costItemId));
  // The integer division drops the rest: 250 owned at a price of 100 give 2.
  return _price > 0 ? double(owned / _price) : 0;
}

void ItemBuyInfoContainer::choose(double count) {
  // If the offer is no longer listed, the former object is kept and still receives the count.
  if (const auto listed = offer()) _mallData = listed;  // others may have taken their place
  _buyNum = count;
  showCount(count);
  if (_mallData)
    _mallData->WannaBuyNum = count;
  else if (_data->Context == PanelName::GuildDepot)
    ofPlayer<GuildDataManager>()->exchangeNum = trunc32(count);
  else
    ofPlayer<ActivityDataManager>()->currentExchange->exchangeCount = trunc32(count);
}

void ItemBuyInfoContainer::showCount(double count) {
  shownNum_ = count;
  count_->text(toTextG(count));
  amount_->text(toTextG(count * double(_price)));
}

}  // namespace ModuleCommonUI
