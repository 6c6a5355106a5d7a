/*
 * Builds the catalogue of the market between players and checks its filters. GetList walks the
 * second classes of a first class; GetListBySecondClass takes the trade rows of each one and has
 * GetDataList turn them into sorted entries through Catalogue. The groupings, the indexes by item
 * and the entries per second class are made on first use and kept in static fields, so later calls
 * share the same lists and must not alter them.
 */
#include "tables/shop/market_helper.h"

#include <map>

#include "items/itemTypes.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(MarketEquipData, market_helper, trade_price_helper)

BY_ID(market_helper, GetSecondClass, secondclass_sort::table[id])
BY_ID(market_helper, GetTradeData, trade_data::table[id])

int32_t market_helper::SortFisrClassFunc(const Ref<firstclass_sort>& sort1, const Ref<firstclass_sort>& sort2) {
  SCRIPTED_STATIC(market_helper, SortFisrClassFunc, sort1, sort2);
  return orderOf(sort1->sequence(), sort2->sequence());
}
RowList<firstclass_sort> market_helper::GetFirstClassSortByType(int32_t type) {
  SCRIPTED_STATIC(market_helper, GetFirstClassSortByType, type);
  if (!_firstClassSortDict) {
    const auto views = firstclass_sort::table.groupedBy(&firstclass_sort::apply, [](const auto& row) {
      row->sequence();  // a cell that can't be read leaves its row out, and doesn't end the sort
      return true;
    });
    for (auto& [view, classes] : *views) sortStable(classes->items, SortFisrClassFunc);
    // Set only after every group is sorted, so an exception on the way leaves the field empty and
    // the next call starts again.
    _firstClassSortDict = views;
  }
  return _firstClassSortDict->entries.get(type);
}

// Of two rows for an item the first one counts.
template<class V, class Row, class Answer> static Ref<ById<V>> byItem(const Table<Row>& table, Answer answer) {
  const auto index = make<ById<V>>();
  table.each([&](const Ref<Row>& row) {
    if (!index->entries.has(row->item_id())) index->entries.set(row->item_id(), answer(row));
  });
  return index;
}
int32_t market_helper::GetTradeIdByItemId(int32_t itemId) {
  SCRIPTED_STATIC(market_helper, GetTradeIdByItemId, itemId);
  // One pass over the table serves all later lookups, which matters because addPlain asks for
  // every plain item.
  if (!_itemId2TradeIdDict)
    _itemId2TradeIdDict = byItem<int32_t>(trade_data::table, [](const auto& row) { return row->id(); });
  return _itemId2TradeIdDict->entries.get(itemId);
}
Ref<trade_price> trade_price_helper::GetTradeCfgByItemId(int32_t itemId) {
  SCRIPTED_STATIC(trade_price_helper, GetTradeCfgByItemId, itemId);
  if (!_itemId2TradeIdDict) _itemId2TradeIdDict = byItem<Ref<trade_price>>(trade_price::table, std::identity());
  return _itemId2TradeIdDict->entries.get(itemId);
}

// ---- the catalogue

namespace {
// Collects entries in the order in which items arrive. Plain items and seals get one entry each,
// while pieces of equipment that differ only in stars share one. An instance serves a single list,
// since the map for merging lives as long as it does.
class Catalogue {
 public:
  void add(int32_t item) {
    switch (item_helper::GetItemType(item)) {
      case BagItemType::Equip: return addEquipment(*item_helper::GetEquipConfig(item));
      // A seal missing from its table throws, and GetDataList then leaves out its trade row.
      case BagItemType::Seal: return addSeal(*item_shengyin::table.orThrow(item, "there is no seal {0}"));
      default: return addPlain(item);
    }
  }
  std::vector<Ref<MarketEquipData>> entries;

 private:
  Ref<MarketEquipData> newEntry(int32_t quality, int32_t stairs, int32_t subType) {
    const auto entry = entries.emplace_back(make<MarketEquipData>());
    entry->quality = quality;
    entry->stairs = stairs;
    entry->subType = subType;
    return entry;
  }
  void addPlain(int32_t item) {
    constexpr int32_t kLevelLimit = 1;
    const auto limits = item_helper::GetUseLimit(item);
    const int32_t level = limits ? firstValue(*limits, kLevelLimit, 1) : 1;
    const int32_t tradeId = market_helper::GetTradeIdByItemId(item);
    // Level, trade id and quality are all read before the entry is added, so a lookup that throws
    // leaves no half-filled entry behind. Stairs and subtype are 0, as plain items have neither.
    const auto entry = newEntry(item_helper::GetQuality(item), 0, 0);
    entry->itemId = item;
    entry->itemIds = {item};
    entry->level = level;
    entry->tradeId = tradeId;
  }
  void addSeal(const item_shengyin& seal) {
    const auto entry = newEntry(seal.quality(), seal.stairs(), seal.subtype());
    entry->itemId = seal.id();
    entry->itemIds = {seal.id()};
  }
  void addEquipment(const item_equipment& piece) {
    // The map and entries hold the same object, so later pieces of this kind extend the entry
    // already listed.
    auto& entry = equipment_[{piece.vocation(), piece.stairs(), piece.subtype(), piece.quality()}];
    if (!entry) entry = newEntry(piece.quality(), piece.stairs(), piece.subtype());
    // An offset rather than an iterator, because it must serve both lists and outlive the first
    // insertion. Stars {1, 3} with ids {10, 30} and a piece 20 of 2 stars give place 1, so {1, 2,
    // 3} and {10, 20, 30}. Equal stars go behind those already there.
    const auto place = std::ranges::upper_bound(entry->stars, piece.equ_star()) - entry->stars.begin();
    entry->stars.insert(entry->stars.begin() + place, piece.equ_star());
    entry->itemIds.insert(entry->itemIds.begin() + place, piece.id());
    // The entry is represented by its piece with the fewest stars, which can change with each
    // insertion.
    entry->itemId = entry->itemIds.front();
  }

  // Keyed by vocation, stairs, subtype and quality, in that order.
  std::map<std::array<int32_t, 4>, Ref<MarketEquipData>> equipment_;
};
}  // namespace

market_helper::Entries market_helper::GetDataList(const RowList<trade_data>& list) {
  SCRIPTED_STATIC(market_helper, GetDataList, list);
  Catalogue catalogue;
  for (size_t i = 0; i < list->size(); i++) {
    const Ref<trade_data> row = (*list)[i];
    // The try stands inside the loop so that a bad row costs only itself and the rest of the list
    // is still built.
    try {
      catalogue.add(row->item_id());
    } catch (const Error& e) {
      trade_data::table.leaveOut(row->id(), e);
    }
  }
  sortStable(catalogue.entries, SortFunc);
  return make<List<Ref<MarketEquipData>>>(catalogue.entries);
}

// Compares level first, then stairs, quality, subtype and trade id, all ascending. Vocation isn't
// compared, so entries that are alike in these five keep the order they were added in.
int32_t market_helper::SortFunc(const Ref<MarketEquipData>& data1, const Ref<MarketEquipData>& data2) {
  SCRIPTED_STATIC(market_helper, SortFunc, data1, data2);
  // The tuple holds references into the entry, so the parameter must stay a reference; a copy
  // would be gone before the comparison.
  const auto key = [](const MarketEquipData& e) {
    return std::tie(e.level, e.stairs, e.quality, e.subType, e.tradeId);
  };
  // Gives -1, 0 or 1: for levels 10 and 20 it is 0 - 1 = -1, and the first goes in front.
  return (key(*data1) > key(*data2)) - (key(*data1) < key(*data2));
}

market_helper::Entries market_helper::GetListBySecondClass(const Ref<secondclass_sort>& secondClass) {
  SCRIPTED_STATIC(market_helper, GetListBySecondClass, secondClass);
  if (!_secondClass2TradeDict)
    _secondClass2TradeDict =
        trade_data::table.groupedBy(&trade_data::trade_item_type, [](const auto& row) { return row->want_buy() != 1; });
  // The entries are built once per second class; one without trade rows gives null, which GetList
  // turns into an empty list.
  return kept(_dataDict, secondClass->id(), [&] {
    const auto rows = _secondClass2TradeDict->entries.get(secondClass->id());
    return rows ? GetDataList(rows) : nullptr;
  });
}

market_helper::Entries market_helper::GetList(const Ref<firstclass_sort>& firstClass) {
  SCRIPTED_STATIC(market_helper, GetList, firstClass);
  constexpr int32_t kWholeClass = 1;
  // A new list for each call, so sorting it doesn't disturb the kept lists whose entries it
  // gathers.
  const auto entries = make<List<Ref<MarketEquipData>>>();
  for (int32_t id : *firstClass->secondclass_id()) {
    if (id == kWholeClass) continue;
    if (const auto secondClass = secondclass_sort::table.orLog(id, "the market has no second class {0}"))
      append(*entries, *orEmpty(GetListBySecondClass(secondClass)));
  }
  // Each part is sorted by itself, but not their sequence: levels 10, 30 followed by 20 still need
  // this.
  sortStable(entries->items, SortFunc);
  return entries;
}
market_helper::Entries market_helper::GetListByFirstClass(const Ref<firstclass_sort>& firstClass) {
  SCRIPTED_STATIC(market_helper, GetListByFirstClass, firstClass);
  return GetList(firstClass);
}

// ---- filters

namespace {
// The values that callers pass as type. Which of them apply depends on the kind of item; the rest
// match nothing.
enum MarketFilter : int32_t { kByStairs = 1, kByQuality = 2, kByPassword = 3, kByStars = 4 };
}

bool market_helper::CheckEquip(int32_t type, int32_t value, const Ref<item_equipment>& equip, int32_t password) {
  SCRIPTED_STATIC(market_helper, CheckEquip, type, value, equip, password);
  switch (type) {
    case kByStairs: return value == equip->stairs();
    case kByQuality: return value == equip->quality();
    // Compares the two numbers passed in and doesn't look at the piece.
    case kByPassword: return value == password;
    case kByStars: return value == equip->equ_star();
    default: return false;
  }
}
// Seals have no filter by stars, so type 4 gives false whatever the value.
bool market_helper::CheckSeal(int32_t type, int32_t value, const Ref<item_shengyin>& seal, int32_t password) {
  SCRIPTED_STATIC(market_helper, CheckSeal, type, value, seal, password);
  switch (type) {
    case kByStairs: return value == seal->stairs();
    case kByQuality: return value == seal->quality();
    case kByPassword: return value == password;
    default: return false;
  }
}
// Plain items can be filtered by quality and password only; stairs and stars give false, even for
// the value 0 that their entries carry as stairs.
bool market_helper::CheckItem(int32_t type, int32_t value, int32_t itemId, int32_t password) {
  SCRIPTED_STATIC(market_helper, CheckItem, type, value, itemId, password);
  switch (type) {
    case kByQuality: return value == item_helper::GetQuality(itemId);
    case kByPassword: return value == password;
    default: return false;
  }
}

}  // namespace GameData
