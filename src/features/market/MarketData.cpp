/*
 * Caches the market lists the server has sent, in nested maps by first and second class, along
 * with search results and counts, and tells listeners what has changed. Requests go out through
 * MarketManager, which hands the answers to the Update methods here. Whether an answer replaces a
 * list or extends it depends on the page anchor of the held list, so CheckVersionChange has to
 * reset that anchor before a first page is asked for. Further pages of buy orders are requested
 * from here, one after the other, until a short page arrives.
 */
#include "features/market/MarketData.h"

#include <unordered_set>

#include "events/EventDispatcher.h"
#include "events/MarketEvents.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"

namespace Modules::Data {

DESCRIBE(MarketData)
OPEN_METHOD(MarketData, GetMyOnSaleInfo, &MarketData::GetMyOnSaleInfo);
OPEN_METHOD(MarketData, GetMyHistory, &MarketData::GetMyHistory);
OPEN_METHOD(MarketData, GetIWantToBuyInfo, &MarketData::GetIWantToBuyInfo);

// A first page replaces this list even if its version is the one already held, because the same
// orders may come back sorted another way.
static constexpr std::pair kAllBuyOrders{1, 1};

// The tooltip asks for a player's listings once: those of another one are not his.
void MarketData::made() {
  // The flag is static and outlives this object, so it has to be cleared whenever a player's data
  // is made.
  MarketManager::hadQueryMyOnSale = false;
  SCRIPTED_MADE();
}

// ---- Reading

MarketData::Query MarketData::cached(int32_t firstClassId, int32_t secondClassId) const {
  const auto lists = marketQueryInfoDict->entries.get(firstClassId);
  return lists ? lists->entries.get(secondClassId) : nullptr;
}

void MarketData::store(const Query& info) {
  // It has to be a reference: the assignment below fills the slot in the map, not a local copy.
  auto& lists = marketQueryInfoDict->entries.getOrAdd(int32_t(info->first_class_id));
  if (!lists) lists = make<ById<Query>>();
  lists->entries.set(int32_t(info->second_class_id), info);
}

static Ref<PbTradeQueryInfo> emptyList(int32_t firstClassId, int32_t secondClassId) {
  const auto info = make<PbTradeQueryInfo>();
  info->first_class_id = uint32_t(firstClassId);
  info->second_class_id = uint32_t(secondClassId);
  return info;
}

MarketData::Query MarketData::GetMarketQueryInfo(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(GetMarketQueryInfo, firstClassId, secondClassId);
  // The empty list goes into the cache, so callers may change what they get and the next reader
  // sees it.
  if (!cached(firstClassId, secondClassId)) store(emptyList(firstClassId, secondClassId));
  return cached(firstClassId, secondClassId);
}

// The reference points into the cached record, so edits change the cache. Fetch it anew each time:
// when a first page replaces the record, an older reference may be left dangling.
std::vector<Ref<PbTradeBuyInfo>>& MarketData::GetMyOnSaleInfo() { return GetMarketQueryInfo(0, 0)->buy_info; }
std::vector<Ref<PbSaleRecord>>& MarketData::GetMyHistory() { return GetMarketQueryInfo(0, 1)->sale_info; }
std::vector<Ref<PbTradeWishInfo>>& MarketData::GetIWantToBuyInfo() { return GetMarketQueryInfo(2, 1)->wish_info; }

uint32_t MarketData::GetMarketQueryInfoVersionNo(int32_t firstClassId, int32_t secondClassId) const {
  SCRIPTED(GetMarketQueryInfoVersionNo, firstClassId, secondClassId);
  const Query list = cached(firstClassId, secondClassId);
  return list ? list->version : 0;
}

int32_t MarketData::GetMarketSecondClassCount(int32_t firstClassId, int32_t secondClassId) const {
  SCRIPTED(GetMarketSecondClassCount, firstClassId, secondClassId);
  const auto counts = marketSecondClassCountDict->entries.get(firstClassId);
  return counts ? counts->entries.get(secondClassId) : 0;
}

Ref<PbSearchInfo> MarketData::GetSearchInfo(int32_t type) {
  SCRIPTED(GetSearchInfo, type);
  auto& found = searchDict->entries.getOrAdd(type);
  if (!found) found = make<PbSearchInfo>();
  return found;
}

// ---- Pages of a list

// A page may overlap with what is there: the player has chosen another order while pages still arrived.
template<class Row>
static void append(std::vector<Ref<Row>>& rows, const std::vector<Ref<Row>>& more, uint32_t Row::*id) {
  std::unordered_set<uint32_t> fresh;  // a page is short, the list may be long
  // With rows 1, 2, 3 and a page 3, 4, 4, `fresh` starts as {3, 4} and the held rows reduce it to
  // {4}. The first 4 is then added and erased from the set, so the second 4 is skipped.
  for (const auto& row : more) fresh.insert((*row).*id);
  for (const auto& row : rows) fresh.erase((*row).*id);
  for (const auto& row : more)
    if (fresh.erase((*row).*id)) rows.push_back(row);
}
template<class Info> static void appendOffers(Info& list, const Info& page) {
  append(list.wish_info, page.wish_info, &PbTradeWishInfo::wish_id);
  append(list.buy_info, page.buy_info, &PbTradeBuyInfo::trade_id);
}

// Buy orders come in pages of a hundred; the tag is the order in which they are sorted.
template<class Info> static bool hasMoreBuyOrders(const Info& page) {
  // A full page is taken as a sign of more: 99 rows end the list, while 100 lead to another
  // request even if nothing is left. A tag of 0 ends it at once.
  return page.client_tag != 0 && page.wish_info.size() >= 100;
}

void MarketData::CheckVersionChange(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(CheckVersionChange, firstClassId, secondClassId);
  Query list = cached(firstClassId, secondClassId);
  // Erasing both reads the mark and clears it, so a mixed list is emptied once.
  const bool isMixed = _versionChangeDict.erase({firstClassId, secondClassId}) > 0;
  if (list && isMixed) {
    const uint32_t version = list->version;
    list = emptyList(firstClassId, secondClassId);
    // The version of the first page stays. If that was 7 and a later page had 8, the next first
    // page with 8 still differs from 7 and is stored.
    list->version = version;
    store(list);
  }
  // Anchor 0 makes UpdateMarketQueryInfo treat the next answer as a first page; otherwise it would
  // be appended to the old rows.
  if (list) list->page_anchor = 0;
}

void MarketData::UpdateMarketQueryInfo(const Query& info) {
  SCRIPTED(UpdateMarketQueryInfo, info);
  const std::pair key{int32_t(info->first_class_id), int32_t(info->second_class_id)};
  const Query list = cached(key.first, key.second);
  const bool isFurtherPage = list && list->page_anchor != 0;
  // If the held anchor is 40, an answer with 80 is appended and 80 is remembered. Another answer
  // with 80 is a repeat and adds nothing.
  if (isFurtherPage && list->page_anchor != info->page_anchor) {
    list->page_anchor = info->page_anchor;
    list->sale_info.insert(list->sale_info.end(), info->sale_info.begin(), info->sale_info.end());
    appendOffers(*list, *info);
    // The list keeps the version of its first page. A page with a different one marks the list,
    // and CheckVersionChange empties it before it is next loaded from the start.
    if (list->version != 0 && list->version != info->version) _versionChangeDict.insert(key);
    EventDispatcher::TriggerEvent(MarketEvents::QUERY_INFO_CHANGE, key.first, key.second);
  } else if (!isFurtherPage && (!list || list->version != info->version || key == kAllBuyOrders)) {
    store(info);
    AfterUpdateMarketQueryInfo(info);
  }
  // This depends on the answer alone, so it also runs when the answer has changed nothing in the
  // cache.
  RequestNextPage(info);
}

void MarketData::AfterUpdateMarketQueryInfo(const Query& info) const {
  SCRIPTED(AfterUpdateMarketQueryInfo, info);
  // A first page with more to follow stays silent here; listeners hear of the list when
  // UpdateMarketQueryInfo appends the next page.
  if (!hasMoreBuyOrders(*info))
    EventDispatcher::TriggerEvent(MarketEvents::QUERY_INFO_CHANGE, int32_t(info->first_class_id),
                                  int32_t(info->second_class_id));
}

void MarketData::RequestNextPage(const Query& info) const {
  SCRIPTED(RequestNextPage, info);
  // The tag goes back as the sort order, so that the next page continues in the order of this one.
  if (hasMoreBuyOrders(*info))
    MarketManager::Instance()->QueryAllWantToBuy(info->page_anchor, int32_t(info->client_tag));
}

// ---- How many listings a class has

void MarketData::UpdateMarketQueryCountInfo(const Counts& info) {
  SCRIPTED(UpdateMarketQueryCountInfo, info);
  const auto firstClassId = int32_t(info->first_class_id);
  const Counts known = marketQueryCountInfoDict->entries.get(firstClassId);
  if (known && known->version == info->version) return;
  marketQueryCountInfoDict->entries.set(firstClassId, info);
  UpdateSecondClassCountInfo(firstClassId, info->count_info);
}

void MarketData::UpdateSecondClassCountInfo(int32_t firstClassId, const std::vector<Ref<PbTradeCountInfo>>& counts) {
  SCRIPTED(UpdateSecondClassCountInfo, firstClassId, counts);
  const auto bySecondClass = make<ById<int32_t>>();
  // The new map is in place before the first event, so a listener reads new counts. A second class
  // that the answer leaves out counts as 0 from now on.
  marketSecondClassCountDict->entries.set(firstClassId, bySecondClass);
  // The loop walks a copy, because listeners run inside it and could cause the original rows to be
  // replaced. Each event follows its own count; those of later rows are not set yet.
  for (const auto& row : std::vector(counts)) {
    const auto secondClassId = int32_t(row->second_class_id);
    bySecondClass->entries.set(secondClassId, int32_t(row->count));
    EventDispatcher::TriggerEvent(MarketEvents::QUERY_COUNT_INFO_CHANGE, firstClassId, secondClassId);
  }
}

// ---- Searching by name

void MarketData::ClearSearchInfo(int32_t type) {
  SCRIPTED(ClearSearchInfo, type);
  // An existing result is replaced, not emptied, so whoever still holds the old record keeps its
  // rows.
  if (searchDict->entries.has(type)) searchDict->entries.set(type, make<PbSearchInfo>());
}

void MarketData::beginSearch(int32_t type, const std::string& text) {
  ClearSearchInfo(type);
  searchTexts_[type] = text;
}

void MarketData::UpdateSearchInfo(const Ref<PbSearchInfo>& info) {
  SCRIPTED(UpdateSearchInfo, info);
  const auto type = int32_t(info->type);
  const std::string text = TessikProtoUtils::ParseByteArrToString(info->find_name_bytes);
  const auto newest = searchTexts_.find(type);
  // After a search for "ring" and then one for "rings", a late answer to "ring" is dropped here.
  // Answers without a text, or of a type never searched for, pass.
  if (!text.empty() && newest != searchTexts_.end() && newest->second != text) return;

  const Ref<PbSearchInfo> found = searchDict->entries.get(type);
  if (!found || (found->buy_info.empty() && found->wish_info.empty())) {
    searchDict->entries.set(type, info);
  } else if (found->page_anchor != info->page_anchor) {
    found->page_anchor = info->page_anchor;
    appendOffers(*found, *info);
  }
  // Listeners are told once, after the last page; until then the results grow silently.
  if (!hasMoreBuyOrders(*info)) return EventDispatcher::TriggerEvent(MarketEvents::ON_SEARCH, type);
  info->find_name = text;
  // MarketSearch empties the results only for page 0, so an anchor other than 0 keeps the pages
  // gathered so far.
  MarketManager::Instance()->MarketSearch(type, text, info->page_anchor, int32_t(info->client_tag));
}

// ---- What is gone

template<class Row> static bool eraseById(std::vector<Ref<Row>>& rows, uint32_t Row::*id, uint32_t gone) {
  return std::erase_if(rows, [&](const Ref<Row>& row) { return (*row).*id == gone; }) > 0;
}

// `erase` takes it out of a list or a search result, and says whether it was there.
template<class Erase> void MarketData::removeOffer(const TwoClassesEvent& event, const Erase& erase) {
  // Events wait until both loops are done. A listener may ask for an unknown list, which adds to
  // the map and must not happen while it is being walked.
  std::vector<std::pair<int32_t, int32_t>> changed;
  for (const auto& [first, lists] : *marketQueryInfoDict)
    for (const auto& [second, list] : *lists)
      if (erase(*list)) changed.emplace_back(first, second);
  std::vector<int32_t> searches;
  for (const auto& [type, found] : *searchDict)
    if (erase(*found)) searches.push_back(type);
  for (const auto& [first, second] : changed) EventDispatcher::TriggerEvent(event, first, second);
  for (const int32_t type : searches) EventDispatcher::TriggerEvent(MarketEvents::ON_SEARCH, type);
}

bool MarketData::removeListing(uint32_t tradeId) {
  bool hadPassword = false;
  removeOffer(MarketEvents::ON_BUY_SUCCESS, [&](auto& list) {
    // The password has to be looked up before the row is erased. One protected copy in any list or
    // search result is enough.
    for (const auto& listing : list.buy_info) hadPassword |= listing->trade_id == tradeId && listing->has_password;
    return eraseById(list.buy_info, &PbTradeBuyInfo::trade_id, tradeId);
  });
  return hadPassword;
}

void MarketData::removeBuyOrder(uint32_t wishId) {
  removeOffer(MarketEvents::ON_SELL_WISH_SUCCESS,
              [&](auto& list) { return eraseById(list.wish_info, &PbTradeWishInfo::wish_id, wishId); });
}

}  // namespace Modules::Data
