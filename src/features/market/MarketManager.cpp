/*
 * Sends the player's market requests and takes in the server's answers. OnTradeResp picks a
 * handler by action; the handlers change MarketData first, and then events or an open panel make
 * the views read it again. Requests change no offers themselves: a listing or an order appears or
 * goes only with its answer. Between the two stand the questions asked before money is spent, each
 * of which carries the actual request as a callback. The count and time of wrong passwords are
 * kept in the preferences.
 */
#include "features/market/MarketManager.h"

#include "common/TessikUtils.h"
#include "core/action_config.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/preferences.h"
#include "events/EventDispatcher.h"
#include "events/MarketEvents.h"
#include "features/functions/function_helper.h"
#include "features/market/MarketData.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "storage/remembered/LocalName.h"
#include "storage/SystemConfig.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

using GameData::global_params_helper;

DESCRIBE(MarketManager)

// ---- Wrong passwords

static constexpr const char* kErrorCount = "MarketPasswordErrorNum";
static constexpr const char* kErrorTime = "LastTimeMarketPasswordError";

int32_t MarketManager::MarketPasswordErrorNum() const {
  GETTER(MarketPasswordErrorNum);
  return eng::preferences().getInt(kErrorCount);
}
void MarketManager::MarketPasswordErrorNum(int32_t count) {
  SETTER(MarketPasswordErrorNum, count);
  eng::preferences().setInt(kErrorCount, count);
}
uint32_t MarketManager::LastTimeMarketPasswordError() const {
  GETTER(LastTimeMarketPasswordError);
  // The time is kept as text; if that is missing or unreadable, it reads as 0.
  return tryParse<uint32_t>(eng::preferences().getText(kErrorTime)).value_or(0);
}
void MarketManager::LastTimeMarketPasswordError(uint32_t second) {
  SETTER(LastTimeMarketPasswordError, second);
  eng::preferences().setText(kErrorTime, toText(second));
}

// ---- Requests

void MarketManager::PutOnSale(int32_t gridPos, int32_t itemID, int32_t count, int32_t totalPrice,
                              const std::string& password) {
  SCRIPTED(PutOnSale, gridPos, itemID, count, totalPrice, password);
  RPCCall(ACTION_TRADE_PUT_ON_SALE, {gridPos, itemID, count, totalPrice, password});
}

void MarketManager::OutOfStock(uint32_t saleId) {
  SCRIPTED(OutOfStock, saleId);
  // The listing stays in the player's list until OffSaleSuccess removes it.
  RPCCall(ACTION_TRADE_PULL_OFF_SALE, {saleId});
}

void MarketManager::MarketBuy(uint32_t saleId, const std::string& password) {
  SCRIPTED(MarketBuy, saleId, password);
  RPCCall(ACTION_TRADE_BUY, {saleId, password});
}

void MarketManager::RemoveIWantToBuy(uint32_t wantToBuyId) {
  SCRIPTED(RemoveIWantToBuy, wantToBuyId);
  RPCCall(ACTION_TRADE_WISH_DEL, {wantToBuyId});
}

void MarketManager::SellOthersWantToBuy(uint32_t wantToBuyId) {
  SCRIPTED(SellOthersWantToBuy, wantToBuyId);
  RPCCall(ACTION_TRADE_WISH_BUY, {wantToBuyId});
}

void MarketManager::MarketSearch(int32_t type, const std::string& searchContent, uint32_t page, int32_t sortType) {
  SCRIPTED(MarketSearch, type, searchContent, page, sortType);
  // A new search forgets the old results and notes its text, by which late answers are told apart.
  // A further page must skip this, or it would wipe the pages before it.
  if (page == 0) ofPlayer<MarketData>()->beginSearch(type, searchContent);
  RPCCall(ACTION_TRADE_SEARCH, {type, searchContent, page, sortType});
}

void MarketManager::QueryFirstClassInfo(int32_t firstClassId) {
  SCRIPTED(QueryFirstClassInfo, firstClassId);
  RPCCall(ACTION_TRADE_QUERY_COUNT_INFO, {firstClassId, 0});
}

void MarketManager::QuerySecondClassInfo(int32_t firstClassId, int32_t secondClassId, uint32_t page, int32_t sortType) {
  SCRIPTED(QuerySecondClassInfo, firstClassId, secondClassId, page, sortType);
  const auto version = int32_t(ofPlayer<MarketData>()->GetMarketQueryInfoVersionNo(firstClassId, secondClassId));
  // For a first page only: a further page needs the anchor left as it is, or its answer would be
  // taken for a new list.
  if (page == 0) ofPlayer<MarketData>()->CheckVersionChange(firstClassId, secondClassId);
  RPCCall(ACTION_TRADE_QUERY_INFO, {firstClassId, secondClassId, version, page, sortType});
}

void MarketManager::QueryMyOnSale() {
  SCRIPTED(QueryMyOnSale);
  // Set when the question is asked, not when it is answered; new player data clears it again.
  hadQueryMyOnSale = true;
  QuerySecondClassInfo(0, 0, 0, 0);
}

void MarketManager::QueryMyHistory() {
  SCRIPTED(QueryMyHistory);
  QuerySecondClassInfo(0, 1, 0, 0);
}

void MarketManager::QueryAllWantToBuy(uint32_t page, int32_t sortType) {
  SCRIPTED(QueryAllWantToBuy, page, sortType);
  // Page and order are passed on, unlike for the player's own lists, because MarketData fetches
  // the further pages of this one through here.
  QuerySecondClassInfo(1, 1, page, sortType);
}

void MarketManager::QueryMyWantToBuy() {
  SCRIPTED(QueryMyWantToBuy);
  QuerySecondClassInfo(2, 1, 0, 0);
}

// ---- Questions before money is spent

// By the language texts of its row; without any, its number.
std::string MarketManager::nameOfCurrency(int32_t itemId) {
  const auto row = GameData::item_helper::GetItemConfig(itemId);
  return row && row->name()->size() > 0 ? TessikLanguageUtil::GetContentWithArray(row->name()) : toText(itemId);
}
static std::string nameOfVoucher() {
  // The first number of the parameter is the voucher's item id, so the parameter must hold at
  // least one.
  return MarketManager::nameOfCurrency((*global_params_helper::GetTradeMoneyParam())[0]);
}
static float currencyRate() {
  const float rate = Global::GetMarketCurrencyValue2();
  // A rate of 0 or less becomes 1, since the rate is used as a divisor.
  return rate > 0 ? rate : 1;
}

void MarketManager::IWantToBuy(int32_t itemId, int32_t count, int32_t totalPrice) {
  SCRIPTED(IWantToBuy, itemId, count, totalPrice);
  constexpr int32_t kQuestionText = 17222;
  // The values are captured by copy, because the player may answer long after this method has
  // returned.
  const auto send = [=, this] { RPCCall(paid(ACTION_TRADE_WISH_ADD), {itemId, count, totalPrice}); };
  const auto pay = [=, this] { IsShowMarketMessageBox(totalPrice, LocalName::MarketVouchernotEnoughTips2, send); };
  // There are two steps before the request: this confirmation for large sums, then the check for
  // missing money in `pay`. With a limit of 100, a price of 99 skips the first and 100 does not;
  // the second applies to both.
  if (totalPrice < global_params_helper::GetConsumptionSecondConfirmCondition()) return pay();
  askUnlessSilent(
      {LocalName::RequestBuyLimitTips},
      {.text = ExtensionUtil::ToLanguage(kQuestionText, totalPrice, nameOfCurrency(Global::GetMarketCurrencyId()),
                                         GameData::item_helper::GetItemName(itemId).value_or(""), count),
       .onSure = pay},
      TickCounts::WhenAnswered);
}

// It takes no callback, so the purchase that led here is dropped and the player has to start it
// again.
void MarketManager::offerTopUp(const std::string& voucher) {
  constexpr int32_t kTopUp = 67, kLacksVouchersText = 438223;
  ask({.text = ExtensionUtil::ToLanguageNew(kLacksVouchersText, voucher),
       .onSure = [] { GameData::navigate(kTopUp); }});
}

// Whether to go on, or to exchange vouchers first.
static void askForVouchers(const std::string& content, int32_t localName, const Callback<void()>& callBack) {
  constexpr int32_t kGoOnText = 438215, kExchangeText = 438216;
  // Only the sure button goes on with `callBack`. The other opens the voucher panel, and the
  // purchase is not resumed from here.
  askUnlessSilent({localName},
                  {.text = content,
                   .sure = ExtensionUtil::ToLanguageNew(kGoOnText),
                   .onSure = callBack,
                   .cancel = ExtensionUtil::ToLanguageNew(kExchangeText),
                   .onCancel = [] { UIManager::Instance()->ShowPanel(PanelName::MarketVoucher); }},
                  TickCounts::WhenAnswered);
}

void MarketManager::IsShowMarketMessageBox(int32_t price, int32_t localName, const Callback<void()>& callBack) {
  SCRIPTED(IsShowMarketMessageBox, price, localName, callBack);
  constexpr int32_t kBuyVouchersText = 438214;
  const int32_t currency = Global::GetMarketCurrencyId();
  const int64_t missing = price - GameData::item_helper::GetMyMoneyCountByItemId(currency);
  // With a price of 500 and 300 in hand, 200 are missing and the player is asked. If nothing is
  // missing, or the voucher function is off, the callback runs at once.
  if (missing <= 0 || !Global::IsShowTradeTransitFunc2()) return callBack.callIfAlive();
  // Where the voucher panel is hidden by configuration, an offer to exchange would lead nowhere,
  // so topping up is offered instead.
  if (SystemConfig::GetValueInCfg("IsHideMarketVoucherPanel") == "1") return offerTopUp(nameOfVoucher());
  const int64_t vouchers = trunc64(std::floor(double(missing) / currencyRate()));
  askForVouchers(ExtensionUtil::ToLanguage(kBuyVouchersText, vouchers, nameOfCurrency(currency), int32_t(missing),
                                           nameOfVoucher()),
                 localName, callBack);
}

void MarketManager::IsShowMarketMessageBox2(int32_t price, int32_t localName, const Callback<void()>& callBack) {
  SCRIPTED(IsShowMarketMessageBox2, price, localName, callBack);
  constexpr int32_t kUseVouchersText = 438218;
  // Unlike in IsShowMarketMessageBox, `callBack` is not run when the function is off, and the
  // player's balance plays no part.
  if (!Global::IsShowTradeTransitFunc2()) return;
  askForVouchers(ExtensionUtil::ToLanguage(kUseVouchersText, price, nameOfCurrency(Global::GetMarketCurrencyId()),
                                           currencyRate() * float(price), nameOfVoucher()),
                 localName, callBack);
}

// ---- Answers

ANSWER(OnTradeResp, MarketManager, OnTradeResp)
void MarketManager::OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTradeResp, actionId, errorId, bytes);
  constexpr uint32_t kWrongPassword = 34913;
  // Failures are counted before the answer is handed on, with the server's time and not the
  // device's. OnBuySuccess sets the count back to 0.
  if (errorId == kWrongPassword) {
    LastTimeMarketPasswordError(Global::serverTimeStampSecond());
    MarketPasswordErrorNum(MarketPasswordErrorNum() + 1);
  }
  // A handler's parameter is the record that its action is answered with, so an entry and its
  // handler have to be changed together.
  answer(
      actionId, errorId, bytes,
      {{ACTION_TRADE_PUT_ON_SALE, &MarketManager::OnSaleSuccess},
       {ACTION_TRADE_PULL_OFF_SALE, &MarketManager::OffSaleSuccess},
       {ACTION_TRADE_BUY, &MarketManager::OnBuySuccess},
       {ACTION_TRADE_WISH_ADD, &MarketManager::OnWishSuccess},
       {ACTION_TRADE_WISH_DEL, &MarketManager::OnDelWishSuccess},
       {ACTION_TRADE_WISH_BUY, &MarketManager::OnSellWishSuccess},
       {ACTION_TRADE_SEARCH, [](const Ref<PbSearchInfo>& found) { ofPlayer<MarketData>()->UpdateSearchInfo(found); }},
       {ACTION_TRADE_QUERY_COUNT_INFO,
        [](const Ref<PbTradeQueryCountInfo>& counts) { ofPlayer<MarketData>()->UpdateMarketQueryCountInfo(counts); }},
       {ACTION_TRADE_QUERY_INFO, &MarketManager::onList}});
}

template<class Row> static bool addNew(std::vector<Ref<Row>>& rows, const Ref<Row>& row, uint32_t Row::*id) {
  // The row may already be there, for instance if a list that contains it arrived first. Then
  // nothing is added, and `false` tells the caller to announce nothing.
  if (std::ranges::any_of(rows, [&](const Ref<Row>& known) { return (*known).*id == (*row).*id; })) return false;
  rows.push_back(row);
  return true;
}

void MarketManager::OnSaleSuccess(const Ref<PbTradeBuyInfo>& listing) {
  SCRIPTED(OnSaleSuccess, listing);
  constexpr int32_t kIsListedTip = 20105;
  TessikUtils::FloatTips(kIsListedTip);
  // The row goes straight into the cached list, so the views can show it without asking the server
  // again. The tip above appears even if the row was known.
  if (addNew(ofPlayer<MarketData>()->GetMyOnSaleInfo(), listing, &PbTradeBuyInfo::trade_id))
    EventDispatcher::TriggerEvent(MarketEvents::ON_SALE_UPDATE);
}

void MarketManager::OffSaleSuccess(const Ref<PbSaleOff>& listing) {
  SCRIPTED(OffSaleSuccess, listing);
  // This touches the player's own list alone; copies in category lists or search results stay
  // until those are loaded again.
  std::erase_if(ofPlayer<MarketData>()->GetMyOnSaleInfo(),
                [&](const auto& own) { return own->trade_id == listing->trade_id; });
  EventDispatcher::TriggerEvent(MarketEvents::ON_SALE_UPDATE);
}

void MarketManager::OnBuySuccess(const Ref<PbBuyDone>& listing) {
  SCRIPTED(OnBuySuccess, listing);
  // removeListing announces the change itself. The count of wrong passwords starts over only if
  // the bought listing had a password, since buying an open one proves nothing about guesses.
  if (ofPlayer<MarketData>()->removeListing(listing->trade_id)) MarketPasswordErrorNum(0);
}

void MarketManager::OnWishSuccess(const Ref<PbTradeWishInfo>& order) {
  SCRIPTED(OnWishSuccess, order);
  constexpr int32_t kIsOrderedTip = 20088;
  TessikUtils::FloatTips(kIsOrderedTip);
  if (addNew(ofPlayer<MarketData>()->GetIWantToBuyInfo(), order, &PbTradeWishInfo::wish_id))
    EventDispatcher::TriggerEvent(MarketEvents::MY_WISH_LIST_CHANGE);
}

void MarketManager::OnDelWishSuccess(const Ref<PbWishOff>& order) {
  SCRIPTED(OnDelWishSuccess, order);
  // The order leaves every cached list, the player's own included, and each changed one is
  // announced. The event below follows in any case, even if the order was in none of them.
  ofPlayer<MarketData>()->removeBuyOrder(order->wish_id);
  EventDispatcher::TriggerEvent(MarketEvents::MY_WISH_LIST_CHANGE);
}

void MarketManager::OnSellWishSuccess(const Ref<PbWishBuyDone>& order) {
  SCRIPTED(OnSellWishSuccess, order);
  ofPlayer<MarketData>()->removeBuyOrder(order->wish_id);
}

void MarketManager::onList(const Ref<PbTradeQueryInfo>& list) {
  // The data must be updated first, because the editor is refreshed right after it.
  ofPlayer<MarketData>()->UpdateMarketQueryInfo(list);
  PanelManager& panels = *PanelManager::Instance();
  // The answer to any list refreshes the editor, not just that of the class it is concerned with;
  // when it isn't showing, nothing more is done.
  if (!panels.IsPanelShowing(PanelName::MarketOnSaleEdit)) return;
  if (const Ref editor = panels.GetPanel(PanelName::MarketOnSaleEdit)) editor->Fresh();
}

}  // namespace Modules::Mgr
