/*
 * Answers questions about runes from their tables: the item to show for a rune, its name, and what
 * opens next in the tower. Slots and types share one path: an index from tower level to row is
 * built on first use, then searched for the lowest level above the one given. The indexes and the
 * display items stay in static fields, so later calls reuse them.
 */
#include "tables/growth/runeHelpers.h"

#include "items/itemCreators.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(rune_data_helper, rune_slot_helper, rune_unlock_helper, rune_shop_helper)

BY_ID(rune_shop_helper, GetCfgData, rune_shop::table[id])
BY_ID(rune_data_helper, GetCfgData, rune_data::table[id])
BY_ID(rune_data_helper, GetRuneItemInfoById, GetRuneItemInfo(GetCfgData(id)))
BY_ROW(rune_data_helper, GetRuneName, GetCfgData, item_helper::nameOf(id, row->name()), toText(id))

Ref<BaseItemInfo> rune_data_helper::GetRuneItemInfo(const Ref<rune_data>& cfg) {
  SCRIPTED_STATIC(rune_data_helper, GetRuneItemInfo, cfg);
  // The item is made at the first request for an id and shared afterwards, so a caller that
  // changes it changes it for everybody.
  return kept(runeItemDic, cfg->id(), [&] { return ItemInfoCreator::CreateItemInfo(cfg->id(), 0); });
}

// ---- what the tower opens

// The first row of each level. What is open from the start is left out.
template<class Row> static Ref<ById<Ref<Row>>> byTowerLevel() {
  const auto rows = make<ById<Ref<Row>>>();
  Row::table.each([&](const Ref<Row>& row) {
    const int32_t level = row->unlock_tower_level();
    // Rows at levels 0, 3, 3 and 5 give two entries: the first row of level 3 and the row of level
    // 5.
    if (level >= 1 && !rows->entries.has(level)) rows->entries.set(level, row);
  });
  return rows;
}
// Looks through all entries, so their order does not matter. With levels 3, 5 and 8, a tower level
// of 3 gives the row of 5, since the level must be strictly higher; 8 gives none.
template<class Row> static Ref<Row> nextAbove(const ById<Ref<Row>>& rows, int32_t towerLevel) {
  std::optional<int32_t> next;
  for (const auto& [level, row] : rows)
    if (level > towerLevel && (!next || level < *next)) next = level;
  return next ? rows.entries[*next] : nullptr;
}

BY_ID(rune_slot_helper, GetCfgData, rune_slot::table[id])
void rune_slot_helper::InitTowerLevelDict() {
  SCRIPTED_STATIC(rune_slot_helper, InitTowerLevelDict);
  // Must run before the dictionary is read, as kept also covers the field that is still unset. If
  // no row qualifies the size stays 0 and the table is read again at the next call.
  if (kept(_towerLevelDict).size() == 0) _towerLevelDict = byTowerLevel<rune_slot>();
}
Ref<rune_slot> rune_slot_helper::GetNearRuneSlot(int32_t towerLevel) {
  SCRIPTED_STATIC(rune_slot_helper, GetNearRuneSlot, towerLevel);
  InitTowerLevelDict();
  return nextAbove(*_towerLevelDict, towerLevel);
}

BY_ID(rune_unlock_helper, GetCfgData, rune_unlock::table[id])
BY_ID(rune_unlock_helper, GetRuneSubTypeList, nullptr)
void rune_unlock_helper::InitTowerLevelDict() {
  SCRIPTED_STATIC(rune_unlock_helper, InitTowerLevelDict);
  if (kept(_towerLevelDict).size() == 0) _towerLevelDict = byTowerLevel<rune_unlock>();
}
Ref<rune_unlock> rune_unlock_helper::GetNearRuneUnlock(int32_t towerLevel) {
  SCRIPTED_STATIC(rune_unlock_helper, GetNearRuneUnlock, towerLevel);
  InitTowerLevelDict();
  return nextAbove(*_towerLevelDict, towerLevel);
}

RowList<rune_unlock> rune_unlock_helper::GetRuneTypeList() {
  SCRIPTED_STATIC(rune_unlock_helper, GetRuneTypeList);
  const auto types = rune_unlock::table.all();
  // Rows with equal ids keep their order from the table.
  sortStable(types->items, [](const auto& a, const auto& b) { return a->id() < b->id(); });
  return types;
}
int32_t rune_unlock_helper::GetRuneOpenTowerLevel(int32_t subType) {
  SCRIPTED_STATIC(rune_unlock_helper, GetRuneOpenTowerLevel, subType);
  // A type lists several subtypes, and the first row that holds this one decides. A row's own
  // level can be 0 too, so 0 does not prove that the subtype is unknown.
  const auto type = rune_unlock::table.first([&](const auto& row) { return holds(row->subtype()->items, subType); });
  return type ? type->unlock_tower_level() : 0;
}

}  // namespace GameData
