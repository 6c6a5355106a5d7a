/*
 * Runs the form for a buy order, from the catalogue to the request. Show() stores the classes and
 * the filter, OnRest() rebuilds the list through kinds(), and selecting an entry sets _equipData,
 * on which the stars, the item id, the count limit and the suggested price depend. OnWantBuy()
 * checks price, listings and money, then keeps the order in sent_ and sends it. When the wish list
 * changes, sent_ decides whether the form starts again or keeps what the player has entered since.
 */
#include "features/market/buying/MarketIWantBuyView.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/MarketEvents.h"
#include "features/functions/function_helper.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/cells.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/ParamCells.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarket {

using GameData::item_helper;
using GameData::market_helper;
using GameData::ParamCells;

DESCRIBE(MarketIWantBuySearchItem, MarketIWantBuyView)

constexpr int32_t kAllSecondClasses = 1;

static bool isPiece(int32_t itemId) {  // of which one is ordered at a time
  // The kind also decides what a catalogue row says: a stair name for equipment and seals, a level
  // for the rest.
  const int32_t kind = item_helper::GetItemType(itemId);
  return kind == BagItemType::Equip || kind == BagItemType::Seal;
}

// ---- An entry of the catalogue

void MarketIWantBuySearchItem::Refresh() {
  // A row without a record is hidden and left at once, as everything below dereferences the
  // record.
  Visible(bool(record()));
  if (!record()) return;
  const GameData::MarketEquipData& kind = *record();
  _item->SetItemData(kind.itemId);
  _nameTxt->text(nameOf(kind.itemId));
  _qualityTxt->text(isPiece(kind.itemId) ? GameData::global_params_helper::GetStairName(kind.stairs)
                                         : ExtensionUtil::ToTopLevelString(kind.level));
}

void MarketIWantBuySearchItem::ShowSelected(bool selected) {
  _selectedImg.show(selected);
  _notSelectedImg.show(!selected);
}

// ---- The catalogue

void MarketIWantBuyView::OnCreate() {
  constexpr int32_t kRulesText = 20055, kDaysParam = 1076;
  // Both amounts are shown in the market currency, the one to which inCurrency() converts.
  _totalPriceItem->SetInfo(Global::GetMarketCurrencyId());
  cost_->SetInfo(Global::GetMarketCurrencyId());
  tips_->text(ExtensionUtil::ToLanguage(kRulesText, ParamCells::text(kDaysParam)));
}

void MarketIWantBuyView::OnEnable() {
  MarketOfferForm::OnEnable();
  listen(MarketEvents::MY_WISH_LIST_CHANGE, &MarketIWantBuyView::OnMyWishListChange);
}

void MarketIWantBuyView::Show(const FirstClass& firstClass, const SecondClass& secondClass,
                              const MarketFilter& queryDict) {
  SCRIPTED(Show, firstClass, secondClass, queryDict);
  _sort = firstClass;
  _secondClass = secondClass;
  _filterDict = queryDict;
  // Cleared before OnRest(): a leftover search would make kinds() ignore the new second class and
  // filter.
  _searchContent = "";
  OnRest();
}

void MarketIWantBuyView::Search(const std::string& searchContent) {
  SCRIPTED(Search, searchContent);
  _searchContent = searchContent;
  UpdateMyWantToBuyList();
}

// A search covers the whole first class and ignores the filter. Without one, second class 1 also
// stands for the whole first class, any other id gives just its own list, and the filter then
// applies.
std::vector<MarketIWantBuyView::Kind> MarketIWantBuyView::kinds() const {
  const bool isSearch = !_searchContent.empty();
  const auto catalogue = isSearch || _secondClass->id() == kAllSecondClasses
                             ? market_helper::GetList(_sort)
                             : market_helper::GetListBySecondClass(_secondClass);
  std::vector<Kind> found;
  if (!catalogue) return found;
  for (const Kind& kind : *catalogue)
    if (isSearch ? nameOf(kind->itemId).find(_searchContent) != std::string::npos
                 : passesFilter(_filterDict, kind->itemId, 0))
      found.push_back(kind);
  return found;
}

void MarketIWantBuyView::UpdateMyWantToBuyList() {
  // The rows and shown_ must hold the same list, since a selected row comes back as an index into
  // shown_.
  shown_ = kinds();
  _scrollView.show(!shown_.empty());
  if (!shown_.empty()) {
    _scrollView->SetDataList<MarketIWantBuySearchItem>(shown_, true);
    _scrollView->SelectedIndex(0);
    return OnSelectedIndexChanged(0);
  }
  // With nothing listed there is no selection: GetItemId() gives 0 and OnWantBuy() returns at
  // once.
  _equipData = nullptr;
  UpdateDropDownList();
}

void MarketIWantBuyView::OnSelectedIndexChanged(int32_t index) {
  _equipData = shown_.at(size_t(index));
  EventDispatcher::TriggerEvent(MarketEvents::MarketIWantBuySearchItem);
  // The star comes before UpdateInfo(), because the suggested price is looked up by item id, and
  // the id depends on the star.
  UpdateDropDownList();
  UpdateInfo();
}

// ---- The order

void MarketIWantBuyView::UpdateInfo() {
  itemTitle_->text(ExtensionUtil::ToLanguage(elementOr(_sort->title(), 0)));
  levelTitle_->text(ExtensionUtil::ToLanguage(elementOr(_sort->title(), 1)));
  // The order of these calls matters. The count returns to 1 first, as the suggestion is
  // multiplied by it; the old price is cleared next, and UpdateBtns() comes last to fill in the
  // new one. A reset after it would wipe the suggestion.
  limitCount(_equipData && isPiece(_equipData->itemId) ? 1 : 999);
  ResetPriceLabel();
  suggestPrices(true);
  UpdateBtns();
}

void MarketIWantBuyView::UpdateDropDownList() {
  _selectStar = 0;
  const bool hasStars = _equipData && !_equipData->stars.empty();
  starTitle_.show(hasStars);
  stars_.show(hasStars);
  if (!hasStars) return;
  std::vector<std::string> names;
  // Star 0 has text 0, the others count up from 20069: star 1 takes 20070, star 3 takes 20072.
  for (const int32_t star : _equipData->stars) names.push_back(ExtensionUtil::ToLanguage(star == 0 ? 0 : 20069 + star));
  stars_->SetNames(names, 0);
  _selectStar = _equipData->stars[0];
}

void MarketIWantBuyView::OnClickDropDownItem(int32_t index) {
  _selectStar = _equipData->stars.at(size_t(index));
  // Another star means another item id, so the order differs from the last one and the button may
  // be used again.
  orderBtn_->endRest();
}

int32_t MarketIWantBuyView::GetItemId() const {
  SCRIPTED(GetItemId);
  if (!_equipData) return 0;
  // The two lists run side by side. With stars {0, 2, 3}, star 2 is at place 1 and gives
  // itemIds[1]. A place beyond the end of itemIds gives 0, that is, no item.
  const auto& [stars, ids] = std::tie(_equipData->stars, _equipData->itemIds);
  if (_selectStar == 0) return ids.empty() ? 0 : ids[0];
  const auto place = size_t(std::ranges::find(stars, _selectStar) - stars.begin());
  return place < ids.size() ? ids[place] : 0;
}

void MarketIWantBuyView::OnRest() {
  SCRIPTED(OnRest);
  // Done first so that titles, count and price are reset even if the list turns out empty.
  // Otherwise selecting the first entry runs it once more for that entry.
  UpdateInfo();
  UpdateMyWantToBuyList();
}

MarketIWantBuyView::Order MarketIWantBuyView::order() const { return {GetItemId(), _count, _totalPrice}; }

// The player may go on ordering where he was. What he has entered since his last order stays: it is the next one.
void MarketIWantBuyView::OnMyWishListChange() {
  SCRIPTED(OnMyWishListChange);
  const Order before = order();
  // If 2 pieces were sent and the form now says 3, it is left alone. Before any order is sent
  // there is nothing to compare with, and the form is rebuilt.
  if (sent_ && before != *sent_) return;
  // Selection and scroll height are read before OnRest(), which refills the list and selects entry
  // 0.
  const int32_t selected = _scrollView->SelectedIndex();
  eng::Rectangle& content = *_scrollView->Content()->rect();
  const float height = content.at().y;
  OnRest();
  content.at({content.at().x, height});
  // The rebuilt list may be shorter, and the index may be negative when nothing was selected;
  // entry 0 then stays selected.
  if (selected >= 0 && size_t(selected) < shown_.size()) {
    _scrollView->SelectedIndex(selected);
    OnSelectedIndexChanged(selected);
  }
  if (order() != before) restUntilNoticed(*orderBtn_);  // such as at the suggested price again
}

// ---- Its price

// The bounds may depend on the age of the server: those of the latest day that has come.
MarketOfferForm::UnitPrices MarketIWantBuyView::boundsOf(const GameData::trade_price& row) const {
  const auto byDay = row.open_server_price();
  if (!byDay || byDay->Count() == 0) return MarketOfferForm::boundsOf(row);
  const int32_t today = TessikTimeUtil::GetServerOpenDays();
  int32_t latest = 0;
  UnitPrices bounds;
  for (const auto& [day, prices] : *byDay) {
    // Needs no sorted days. With rows for days 1, 8 and 30 and a server open for 10 days, day 8
    // wins. If no day has come yet, both bounds stay 0 and any price will do.
    if (day <= latest || day > today) continue;
    latest = day;
    bounds = {elementOr(prices, 0), elementOr(prices, 1)};
  }
  return bounds;
}

int32_t MarketIWantBuyView::inCurrency(int64_t price) const {
  // The base caps the value at INT32_MAX before it is converted. Suggestions, typed prices and
  // bounds all take this path, so they can be compared with each other.
  return Global::GetMarketCurrencyValue(MarketOfferForm::inCurrency(price));
}

void MarketIWantBuyView::OnTotalPriceChange(int32_t value) {
  SCRIPTED(OnTotalPriceChange, value);
  _totalPrice = inCurrency(value);
  _totalPriceItem->SetNum(_totalPrice);
  cost_->SetNum(_totalPrice);
  orderBtn_->endRest();
}

void MarketIWantBuyView::UpdateBtns() {
  SCRIPTED(UpdateBtns);
  MarketOfferForm::UpdateBtns();
  // Must follow the base call, which may have changed _totalPrice.
  cost_->SetNum(_totalPrice);  // of a suggested price, too
  orderBtn_->endRest();
}

void MarketIWantBuyView::ResetPriceLabel() {
  SCRIPTED(ResetPriceLabel);
  MarketOfferForm::ResetPriceLabel();
  cost_->SetNum(0);
}

// ---- Placing it

bool MarketIWantBuyView::hasMoney() const {
  constexpr int32_t kVoucher = 21, kLacksDiamondsTip = 20080;
  // Both conditions must hold for vouchers to be the purse; otherwise the diamonds are counted.
  // The purse also decides how a lack is answered: an offer to top up, or a floating tip.
  const bool paysWithVouchers =
      Global::IsShowTradeTransitFunc2() && SystemConfig::GetValueInCfg("IsHideMarketVoucherPanel") == "1";
  const int64_t owned = paysWithVouchers ? item_helper::GetMyMoneyCountByItemId(kVoucher)
                                         : int64_t(PlayerAvatar::Player()->money_diamond());
  if (owned >= _totalPrice) return true;
  if (paysWithVouchers)
    MarketManager::offerTopUp(nameOf(kVoucher));
  else
    TessikUtils::FloatTips(kLacksDiamondsTip, nameOf(kDiamonds));
  return false;
}

void MarketIWantBuyView::OnWantBuy() {
  SCRIPTED(OnWantBuy);
  constexpr int32_t kLeastPrice = 2, kPriceTip = 20085, kMostListingsParam = 1122, kNoPlaceTip = 34920;
  if (!_equipData) return;
  // Also catches a price of 0, which keepsLimits() would let pass as not typed.
  if (_totalPrice < kLeastPrice) return TessikUtils::FloatTips(kPriceTip);
  if (!keepsLimits()) return;
  if (int32_t(ofPlayer<MarketData>()->GetMyOnSaleInfo().size()) >= ParamCells::number(kMostListingsParam))
    return SystemInfoManager::Instance()->Show(kNoPlaceTip);
  if (!hasMoney()) return;
  const Order wanted = order();
  // The chosen star may have no item id, and then nothing is sent.
  if (wanted.itemId == 0) return;
  // Kept before the request goes out, so that OnMyWishListChange() finds this order to compare
  // with.
  sent_ = wanted;
  MarketManager::Instance()->IWantToBuy(wanted.itemId, wanted.count, wanted.totalPrice);
}

}  // namespace ModuleMarket
