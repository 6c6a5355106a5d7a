/*
 * Holds what comes back on a map as a tree: a map has a list of times, and each time has lists of
 * items. Items of a region have a second tree of the same shape, which shares the item type. Add
 * and Sort work within one time; the lists of times are plain fields that no method here fills or
 * orders.
 */
#pragma once
#include "kernel/List.h"

// What comes back on a map, and when. The scripts fill these.
namespace GameData {

class ItemRefreshData : public Object {
  CLASS(ItemRefreshData, Object);
  FIELD(0, int32_t, refreshId);
  FIELD(0, int32_t, itemId);
  FIELD(0, int32_t, num);
  ItemRefreshData(int32_t refreshId, int32_t itemId, int32_t num) : refreshId(refreshId), itemId(itemId), num(num) {}
};

// At one time: dummies (type 1) and dropped items (type 2).
class TimeRefreshData : public Object {
  CLASS(TimeRefreshData, Object);
  FIELD(0, int32_t, seconds);
  FIELD(0, std::vector<Ref<ItemRefreshData>>, dummyRefreshDataList);
  FIELD(0, std::vector<Ref<ItemRefreshData>>, dropItemRefreshDataList);
  // The sum of `num` over the list, not its length: entries of 2 and 3 give 5. Add keeps it up to
  // date, so an entry pushed straight into the list is not counted.
  FIELD(0, int32_t, dummyTotalCount);
  FIELD(0, int32_t, dropItemTotalCount);
  explicit TimeRefreshData(int32_t seconds) : seconds(seconds) {}
  void Add(int32_t refreshId, int32_t typeId, int32_t itemId, int32_t num);
  void Sort();  // the largest refresh id first
  static int32_t RefreshIDCompare(const Ref<ItemRefreshData>& a, const Ref<ItemRefreshData>& b);
};

// The same for the items of a region (type 3).
class RegionItemTimeRefreshData : public Object {
  CLASS(RegionItemTimeRefreshData, Object);
  FIELD(0, int32_t, seconds);
  FIELD(0, std::vector<Ref<ItemRefreshData>>, regionItemRefreshDataList);
  FIELD(0, int32_t, regionItemTotalCount);
  explicit RegionItemTimeRefreshData(int32_t seconds) : seconds(seconds) {}
  void Add(int32_t refreshId, int32_t typeId, int32_t itemId, int32_t num);
  void Sort();
  // Points to the function of the other class, so both kinds are ordered by one rule.
  static constexpr auto RefreshIDCompare = &TimeRefreshData::RefreshIDCompare;
};

class RefreshData : public Object {
  CLASS(RefreshData, Object);
  FIELD(0, int32_t, mapId);
  FIELD(0, std::vector<Ref<TimeRefreshData>>, timeRefreshDataList);
  explicit RefreshData(int32_t mapId) : mapId(mapId) {}
};

class RegionItemRefreshData : public Object {
  CLASS(RegionItemRefreshData, Object);
  FIELD(0, int32_t, mapId);
  // Its element type differs from that in RefreshData, so the two kinds of times cannot be mixed.
  FIELD(0, std::vector<Ref<RegionItemTimeRefreshData>>, timeRefreshDataList);
  explicit RegionItemRefreshData(int32_t mapId) : mapId(mapId) {}
};

}  // namespace GameData
