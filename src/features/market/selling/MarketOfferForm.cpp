/*
 * Keeps a count between 1 and a limit, and a total price within bounds that grow with the count.
 * The buttons and the count keypad go through setCount() to UpdateBtns(), which, while suggestions
 * are on, also sets the price to the usual one for that count. A tap on the price hands
 * OnTotalPriceChange() to the host, and the commit event then has the entered price checked. A
 * subclass names the item and asks keepsLimits() before it sends.
 */
#include "features/market/selling/MarketOfferForm.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/MarketEvents.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/cells.h"
#include "tables/shop/market_helper.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/kit/eventRows.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"

namespace ModuleMarket {

using GameData::trade_price_helper;

DESCRIBE(MarketOfferForm)
OPEN_EVENT(MarketOfferForm, onClick);

constexpr int32_t kEnterPriceText = 20024;

// The money item and the button share one node: the first shows the price, the second takes the
// tap.
MarketOfferForm::MarketOfferForm(std::string_view body, std::string_view totalPrice)
    : body_(this, body),
      _totalPriceItem(body_, totalPrice),
      _totalPriceBtn(body_, totalPrice, &MarketOfferForm::OnClickTotalPrice) {}

void MarketOfferForm::OnEnable() {
  listen(MarketEvents::NUMBER_COMFIRM, &MarketOfferForm::OnNumberCommit);
  suggestPrices(true);
}

void MarketOfferForm::suggestPrices(bool on) {
  constexpr int32_t kTapPriceText = 20122;
  // Only sets the mode and the hint; a price appears with the next UpdateBtns().
  alreadyClick = !on;
  clickDescTxt->text(on ? ExtensionUtil::ToLanguage(kTapPriceText) : "");
}

// ---- The count

void MarketOfferForm::limitCount(int32_t most) {
  // Draws nothing, so the caller has to run UpdateBtns() afterwards.
  mostCount_ = most;
  _count = 1;
}

void MarketOfferForm::followStock(int32_t most) {
  // Read before the count changes: a price counts as typed if it differs from the usual total for
  // the current count, and setCount() may overwrite it.
  const int32_t typedPrice = hasTypedPrice() ? _totalPrice : 0;
  mostCount_ = most;
  setCount(_count);  // suggests a price anew
  if (typedPrice != 0) OnTotalPriceChange(typedPrice);
}

void MarketOfferForm::setCount(int64_t count) {
  // With a limit of 10, 25 becomes 10 and 0 becomes 1. The lower bound is applied last, so even a
  // limit of 0 leaves a count of 1.
  _count = int32_t(std::max<int64_t>(std::min<int64_t>(count, mostCount_), 1));
  UpdateBtns();
}

void MarketOfferForm::OnAdd() {
  SCRIPTED(OnAdd);
  setCount(int64_t(_count) + 1);
}

void MarketOfferForm::OnSub() {
  SCRIPTED(OnSub);
  setCount(int64_t(_count) - 1);
}

void MarketOfferForm::RefreshInfo(double num) {
  SCRIPTED(RefreshInfo, num);
  setCount(roundEven(num));
}

void MarketOfferForm::ShowInput() {
  SCRIPTED(ShowInput);
  const auto onNumber = bind(this, &MarketOfferForm::RefreshInfo);
  openNumberPad(countTxt.node(), onNumber, onNumber);
}

void MarketOfferForm::UpdateBtns() {
  SCRIPTED(UpdateBtns);
  countTxt->text(toText(_count));
  setUsable(*_addBtn, _count < mostCount_);
  setUsable(*_subBtn, _count > 1);
  // While suggestions are on, this replaces a typed price too.
  if (!alreadyClick) suggest();
}

// ---- The price

int32_t MarketOfferForm::inCurrency(int64_t price) const { return int32_t(std::min<int64_t>(price, INT32_MAX)); }

std::optional<int32_t> MarketOfferForm::usualTotal() const {
  const auto row = trade_price_helper::GetTradeCfgByItemId(itemId());
  if (!row || row->recommend_price() == 0) return {};
  // A usual price of 30 and a count of 4 give 120. The product is formed in 64 bits, so it cannot
  // overflow before inCurrency() caps it.
  return inCurrency(int64_t(row->recommend_price()) * _count);
}

void MarketOfferForm::suggest() {
  constexpr int32_t kSuggestedText = 20121;
  const auto total = usualTotal();
  // Without a usual price the suggestions end, and _totalPrice stays as it was.
  if (!total) return suggestPrices(false);
  _totalPrice = *total;
  _totalPriceItem->SetDefaultContent(toText(_totalPrice) + ExtensionUtil::ToLanguage(kSuggestedText));
}

void MarketOfferForm::OnClickTotalPrice() {
  SCRIPTED(OnClickTotalPrice);
  onClick.Invoke(bind(this, &MarketOfferForm::OnTotalPriceChange));
}

MarketOfferForm::UnitPrices MarketOfferForm::boundsOf(const GameData::trade_price& row) const {
  return {elementOr(row.price(), 0), elementOr(row.price(), 1)};
}

void MarketOfferForm::OnNumberCommit(int32_t value) {
  SCRIPTED(OnNumberCommit, value);
  // The check reads _totalPrice, not the value passed in, which is why keepsLimits() can pass -1.
  const auto row = trade_price_helper::GetTradeCfgByItemId(itemId());
  const UnitPrices bounds = row ? boundsOf(*row) : UnitPrices();
  if (bounds.least == 0 && bounds.most == 0) return suggestPrices(false);
  // The bounds are per piece: 10 to 50 with a count of 3 allows totals from 30 to 150.
  const int64_t least = int64_t(bounds.least) * _count, most = int64_t(bounds.most) * _count;
  if (_totalPrice < inCurrency(least))
    refuse(34925, least);
  else if (_totalPrice > inCurrency(most))
    refuse(34926, most);
}

bool MarketOfferForm::keepsLimits() {
  if (!hasTypedPrice()) return true;
  OnNumberCommit(-1);
  // A refusal has reset the price to 0, so any other value means that it was accepted.
  return _totalPrice != 0;
}

void MarketOfferForm::refuse(int32_t tip, int64_t bound) {
  // Turned off first, so that the next change of count does not fill in a price where the player's
  // own was refused.
  suggestPrices(false);
  SystemInfoManager::Instance()->Show(tip, {bound, Global::GetMarketCurrencyId()});
  ResetPriceLabel();
}

void MarketOfferForm::ResetPriceLabel() {
  SCRIPTED(ResetPriceLabel);
  _totalPrice = 0;
  _totalPriceItem->SetDefaultContent(ExtensionUtil::ToLanguage(kEnterPriceText));
}

}  // namespace ModuleMarket
