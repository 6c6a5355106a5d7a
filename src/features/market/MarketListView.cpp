/*
 * The common part of the pages that list players' offers: it keeps the chosen class, filter,
 * search text and page, while a derived page draws the rows in UpdateList. Opening a class draws
 * the cache first and then asks the server; a search waits for its answer. `searchContent` decides
 * which event counts: QUERY_INFO_CHANGE when it is empty, ON_SEARCH otherwise. Rows end up in
 * showRows, which also settles the scroll position and the notice for an empty list.
 */
#include "features/market/MarketListView.h"

#include "core/ExtensionUtil.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/item/itemTables.h"
#include "tables/shop/market_helper.h"
#include "ui/kit/lists/nextPage.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarket {

using GameData::market_helper;

DESCRIBE(MarketListView)

bool passesFilter(const MarketFilter& filter, int32_t itemId, int32_t password) {
  if (!filter) return true;
  const int32_t kind = GameData::item_helper::GetItemType(itemId);
  const auto passes = [&](int32_t type, int32_t value) {
    if (kind == BagItemType::Equip)
      return market_helper::CheckEquip(type, value, GameData::item_helper::GetEquipConfig(itemId), password);
    if (kind == BagItemType::Seal)
      return market_helper::CheckSeal(type, value, GameData::item_shengyin::table[itemId], password);
    return market_helper::CheckItem(type, value, itemId, password);
  };
  // An item has to pass every entry; a filter without entries lets everything through.
  for (const auto& [type, value] : *filter)
    if (!passes(type, value)) return false;
  return true;
}

MarketData& MarketListView::market() { return *ofPlayer<MarketData>(); }

void MarketListView::OnCreate() { whenPulledPastEnd(*window_, bind(this, &MarketListView::onPulledPastEnd)); }

void MarketListView::OnEnable() {
  listen(MarketEvents::QUERY_INFO_CHANGE, &MarketListView::OnQueryInfoChange);
  listen(MarketEvents::ON_SEARCH, &MarketListView::OnSearch);
}

void MarketListView::OnDisable() {
  // A hidden page must not change the notice any more, and class 0 tells searchFor that there is
  // no class to go back to.
  _callback = nullptr;
  _secondClassId = 0;
}

// ---- What it shows

void MarketListView::begin(const FirstClass& firstClass) {
  resetOrder();
  _sortType = MarketSortType::NONE;
  _page = 0;
  _firstClassId = firstClass->id();
  const auto texts = titles();
  for (size_t i = 0; i < texts.size(); i++) {
    const int32_t title = elementOr(firstClass->title(), i);
    texts[i]->text(title == 0 ? "" : ExtensionUtil::ToLanguage(title));
  }
}

void MarketListView::ShowInfoList(const FirstClass& firstClass, const SecondClass& secondClass,
                                  const MarketNotice& callback, const MarketFilter& queryDict) {
  SCRIPTED(ShowInfoList, firstClass, secondClass, callback, queryDict);
  // It must be empty before the answer comes, or OnQueryInfoChange would ignore it.
  searchContent = "";
  _filterDict = queryDict;
  _secondClassId = secondClass->id();
  _callback = callback;
  begin(firstClass);
  UpdateList();
  askForClass();
}

void MarketListView::Search(const FirstClass& firstClass) {
  SCRIPTED(Search, firstClass);
  begin(firstClass);
  searchFrom(0);
}

void MarketListView::searchFor(const std::string& text, const FirstClass& firstClass, const MarketNotice& notice,
                               const Callback<void()>& restore) {
  searchContent = text;
  if (text.empty()) {
    // The class from before the search is drawn again from the cache, without a new request.
    if (_secondClassId != 0) return showFromTop();
    Visible(false);
    return restore.callIfAlive();
  }
  if (!firstClass) return;
  Visible(true);
  _callback = notice;
  Search(firstClass);
}

void MarketListView::askForClass() {
  MarketManager::Instance()->QuerySecondClassInfo(_firstClassId, _secondClassId, 0, 0);
}

void MarketListView::onPulledPastEnd() {
  if (hasMoreThanFits()) askForMore();
}

void MarketListView::searchFrom(uint32_t page) {
  _page = page;
  // Set before the request, so that the next ON_SEARCH counts as its answer.
  isSearching_ = true;
  MarketManager::Instance()->MarketSearch(searchType(), searchContent, page, _sortType);
}

void MarketListView::OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(OnQueryInfoChange, firstClassId, secondClassId);
  if (shows(firstClassId, secondClassId) && searchContent.empty()) UpdateList();
}

// It comes unasked when an offer has left the results.
void MarketListView::OnSearch(int32_t type) {
  SCRIPTED(OnSearch, type);
  if (type != searchType() || searchContent.empty()) return;
  // The first event after a request brings its results and is drawn for the page asked for. Later
  // ones mean that an offer has gone, so the player keeps his place.
  std::exchange(isSearching_, false) ? UpdateList() : updateInPlace();
}

void MarketListView::onOfferGone(int32_t firstClassId, int32_t secondClassId) {
  if (shows(firstClassId, secondClassId)) updateInPlace();
}

void MarketListView::showFromTop() {
  _page = 0;
  UpdateList();
}

void MarketListView::updateInPlace() {
  eng::Rectangle& content = *_scrollView->Content()->rect();
  // A copy of the position, because drawing from the top moves the content.
  const Vec2 place = content.at();
  showFromTop();
  content.at(place);
}

// A further page keeps the place where it has joined.
void MarketListView::showRows(const Type& itemType, const Ref<AnyList>& rows) {
  constexpr int32_t kNothingText = 20043;
  const auto count = int32_t(rows->size());
  _scrollView.show(count > 0);
  _listBottomBg.show(count > 0);
  _callback.callIfAlive(count == 0, count == 0 ? ExtensionUtil::ToLanguage(kNothingText) : "");
  // The length is stored before the early return, so that an emptied list counts as 0 long and no
  // longer asks for more when pulled.
  const int32_t before = std::exchange(_length, count);
  if (count == 0) return;
  _scrollView->SetDataListByType(&itemType, rows, _page == 0, 0);
  KScrollRect& window = *_scrollView->ScrollRect();
  // Growing from 10 to 20 rows gives 1 - 11/20 = 0.45, about where the new rows begin. Without new
  // rows 1 - 21/20 would be negative, hence the lower bound of 0.
  if (_page != 0) window.verticalPosition(std::max(0.f, 1 - float(before + 1) / float(count)));
  // Only a list of more than four rows can be pulled past its end, which is how onPulledPastEnd is
  // reached.
  window.movement = hasMoreThanFits() ? eng::ScrollArea::Movement::Elastic : eng::ScrollArea::Movement::Clamped;
}

}  // namespace ModuleMarket
