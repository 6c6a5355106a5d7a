/*
 * Sorts refresh entries into lists by their type, and keeps the sum of their counts beside each
 * list. Types 1 and 2 belong to TimeRefreshData and type 3 to RegionItemTimeRefreshData; each
 * class silently ignores a type it does not hold. Entries stay in the order they were added until
 * Sort is called.
 */
#include "tables/instance/refreshData.h"

#include "kernel/Method.h"
#include "kernel/sort.h"

namespace GameData {

DESCRIBE(ItemRefreshData, TimeRefreshData, RegionItemTimeRefreshData, RefreshData, RegionItemRefreshData)
OPEN_NEW(ItemRefreshData, int32_t, int32_t, int32_t);
OPEN_NEW(TimeRefreshData, int32_t);
OPEN_NEW(RegionItemTimeRefreshData, int32_t);
OPEN_NEW(RefreshData, int32_t);
OPEN_NEW(RegionItemRefreshData, int32_t);
OPEN_METHOD(TimeRefreshData, Add, &TimeRefreshData::Add);
OPEN_METHOD(TimeRefreshData, Sort, &TimeRefreshData::Sort);
OPEN_STATIC(TimeRefreshData, RefreshIDCompare, &TimeRefreshData::RefreshIDCompare);
OPEN_METHOD(RegionItemTimeRefreshData, Add, &RegionItemTimeRefreshData::Add);
OPEN_METHOD(RegionItemTimeRefreshData, Sort, &RegionItemTimeRefreshData::Sort);
OPEN_STATIC(RegionItemTimeRefreshData, RefreshIDCompare, RegionItemTimeRefreshData::RefreshIDCompare);

static void addCounted(std::vector<Ref<ItemRefreshData>>& items, int32_t& total, const Ref<ItemRefreshData>& item) {
  items.push_back(item);
  // Adds in 64 bits and narrows afterwards, so a total that is too large wraps: 2147483647 plus 1
  // becomes -2147483648.
  total = int32_t(int64_t(total) + item->num);
}

void TimeRefreshData::Add(int32_t refreshId, int32_t typeId, int32_t itemId, int32_t num) {
  const auto item = make<ItemRefreshData>(refreshId, itemId, num);
  if (typeId == 1) addCounted(dummyRefreshDataList, dummyTotalCount, item);
  if (typeId == 2) addCounted(dropItemRefreshDataList, dropItemTotalCount, item);
}

void TimeRefreshData::Sort() {
  // The sort is stable, so entries with the same refresh id keep the order they were added in.
  sortStable(dummyRefreshDataList, RefreshIDCompare);
  sortStable(dropItemRefreshDataList, RefreshIDCompare);
}

int32_t TimeRefreshData::RefreshIDCompare(const Ref<ItemRefreshData>& a, const Ref<ItemRefreshData>& b) {
  // Negative puts `a` first: ids 7 and 5 give -2, so 7 comes before 5.
  return int32_t(int64_t(b->refreshId) - a->refreshId);
}

void RegionItemTimeRefreshData::Add(int32_t refreshId, int32_t typeId, int32_t itemId, int32_t num) {
  if (typeId == 3)
    addCounted(regionItemRefreshDataList, regionItemTotalCount, make<ItemRefreshData>(refreshId, itemId, num));
}

void RegionItemTimeRefreshData::Sort() { sortStable(regionItemRefreshDataList, RefreshIDCompare); }

}  // namespace GameData
