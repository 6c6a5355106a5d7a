/*
 * Answers what strengthening and cast soul give, cost and allow for a part of the body. Rows are
 * found by ids that are computed from part, stair and level, so the one index kept here is
 * stairDict, which is built from its table at first use and tells how many stairs a part has. The
 * methods that take a piece read these numbers from it and pass them on to those that take plain
 * numbers. A lookup that fails is logged, and the methods above it turn it into 0, an empty
 * collection or INT32_MAX.
 */
#include "tables/item/upgradeHelpers.h"

#include "core/log/LoggerHelper.h"
#include "items/itemCreators.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(strengthen_helper, cast_soul_stair_helper, cast_soul_level_helper)

Ref<strengthen> strengthen_helper::getStrengthenConfigByEquipTypeAndLevel(int32_t equipType, int32_t level) {
  SCRIPTED_STATIC(strengthen_helper, getStrengthenConfigByEquipTypeAndLevel, equipType, level);
  // Type 3 at level 25 is row 30025. Levels have to stay below 10000, or the id would run into the
  // next type.
  return strengthen::table.orLog(equipType * 10000 + level, "strengthen.xml不包含{0}的配置项");
}

Ref<ById<float>> strengthen_helper::GetStrengthenAttribute(int32_t equipType, int32_t level) {
  SCRIPTED_STATIC(strengthen_helper, GetStrengthenAttribute, equipType, level);
  const auto sums = make<ById<float>>();
  // Level 0 is not looked up, so it gives empty sums and no error is logged for it.
  if (const auto row = level == 0 ? nullptr : getStrengthenConfigByEquipTypeAndLevel(equipType, level))
    Bonuses::of(row->attribute_id()).checked().addTo(sums->entries);
  return sums;
}

// Level 0 is looked up here like the others. Each entry of the material cell becomes one item with
// its count as the stack.
Ref<List<Ref<BaseItemData>>> strengthen_helper::GetStrengthenNeedMaterial(int32_t equipType, int32_t level) {
  SCRIPTED_STATIC(strengthen_helper, GetStrengthenNeedMaterial, equipType, level);
  const auto materials = make<List<Ref<BaseItemData>>>();
  if (const auto row = getStrengthenConfigByEquipTypeAndLevel(equipType, level))
    for (const auto& [item, count] : *row->material())
      materials->items.emplace_back(ItemDataCreator::Create(item))->StackCount(count);
  return materials;
}

// ---- stairs

RowGroups<cast_soul_stair> cast_soul_stair_helper::StairDict() {
  STATIC_GETTER(cast_soul_stair_helper, StairDict);
  // An empty reference means not built yet; once stairDict is set, the table is not grouped again.
  if (!stairDict) InitData();
  return stairDict;
}
void cast_soul_stair_helper::InitData() {
  SCRIPTED_STATIC(cast_soul_stair_helper, InitData);
  stairDict = cast_soul_stair::table.groupedBy(&cast_soul_stair::subtype);
}

Ref<cast_soul_stair> cast_soul_stair_helper::GetConfig(int32_t sub_type, int32_t soul_stair) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetConfig, sub_type, soul_stair);
  // Part 3 on stair 2 is row 10302. A stair of 100 or more would reach into the next part.
  return cast_soul_stair::table.orLog(10000 + sub_type * 100 + soul_stair, "cast_soul_stair.xml不包含{0}的配置项");
}
// Reads through the piece, so a caller that may have none tests it first, as GetLevelLimitByStair
// does.
Ref<cast_soul_stair> cast_soul_stair_helper::GetConfigByEquipmentInfo(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetConfigByEquipmentInfo, data);
  return GetConfig(data->SubType(), data->SoulStair());
}

RowList<cast_soul_stair> cast_soul_stair_helper::GetStairsByPart(int32_t part_id) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetStairsByPart, part_id);
  const auto stairs = StairDict()->entries.get(part_id);
  // The error does not stop the call: the caller gets none for an unknown part and has to test for
  // it.
  if (!stairs) LoggerHelper::Error("cast_soul_stair  StairDict not contain key:" + toText(part_id));
  return stairs;
}
// Six rows mean that the top stair is 5, which holds only while the stairs of a part have no gaps.
// It asks the groups directly, so an unknown part gives 0 without the error of GetStairsByPart.
BY_ROW(cast_soul_stair_helper, GetStairUpLimitByPart, StairDict()->entries.get, int32_t(row->size()) - 1, 0)

int32_t cast_soul_stair_helper::GetStairAttr(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetStairAttr, data);
  const auto row = GetConfigByEquipmentInfo(data);
  return row ? row->cast_soul_stair_attr() : 0;
}

int32_t cast_soul_stair_helper::GetStairLevelUpLimit(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetStairLevelUpLimit, data);
  // The top stair is tested first, as looking up the one above it would log an error. With stairs
  // 0 to 5, a piece on 4 gets the limit in the row of 5, and a piece on 5 gets INT32_MAX, which no
  // level exceeds.
  if (!data || data->SoulStair() >= GetStairUpLimitByPart(data->SubType())) return INT32_MAX;
  const auto next = GetConfig(data->SubType(), data->SoulStair() + 1);
  return next ? next->cast_soul_open_limit() : INT32_MAX;
}

int32_t cast_soul_stair_helper::GetLevelLimitByStair(const Piece& item) {
  SCRIPTED_STATIC(cast_soul_stair_helper, GetLevelLimitByStair, item);
  if (!item) eng::error("cast_soul_stair_helper.GetLevelLimitByStair: there is no item");
  // The piece is tested again because GetConfigByEquipmentInfo reads through it.
  const auto row = item ? GetConfigByEquipmentInfo(item) : nullptr;
  return row ? row->level_limit() : 0;
}

// The piece must exist. With stairs 0 to 5, a piece on stair 4 answers false whatever its level,
// and its level limit is not even looked up.
bool cast_soul_stair_helper::IsMeetMaxStairAndLevel(const Piece& item) {
  SCRIPTED_STATIC(cast_soul_stair_helper, IsMeetMaxStairAndLevel, item);
  return item->SoulStair() >= GetStairUpLimitByPart(item->SubType()) && item->SoulLevel() >= GetLevelLimitByStair(item);
}

// ---- levels

Ref<cast_soul_level> cast_soul_level_helper::GetConfig(int32_t subType, int32_t soulStair, int32_t soulLevel) {
  SCRIPTED_STATIC(cast_soul_level_helper, GetConfig, subType, soulStair, soulLevel);
  // Part 3, stair 2, level 15 is row 1030215. Stair and level have two digits each, so both must
  // stay below 100.
  const int32_t id = 1000000 + subType * 10000 + soulStair * 100 + soulLevel;
  return cast_soul_level::table.orLog(id, "cast_soul_level.xml不包含{0}的配置项");
}
Ref<cast_soul_level> cast_soul_level_helper::GetConfigByEquipItemInfo(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_level_helper, GetConfigByEquipItemInfo, data);
  return GetConfig(data->SubType(), data->SoulStair(), data->SoulLevel());
}

Ref<IntIntDictionary> cast_soul_level_helper::GetLevelUpCost(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_level_helper, GetLevelUpCost, data);
  const auto row = GetConfigByEquipItemInfo(data);
  // Without a row the caller gets an empty cost, so it needs no test of its own for that case.
  return row ? row->upon_level_costs() : make<IntIntDictionary>();
}

// Takes plain numbers, so it can also be asked about a stair or level that a piece has not
// reached.
int32_t cast_soul_level_helper::GetAttrId(int32_t subType, int32_t soul_stair, int32_t soul_level) {
  SCRIPTED_STATIC(cast_soul_level_helper, GetAttrId, subType, soul_stair, soul_level);
  const auto row = GetConfig(subType, soul_stair, soul_level);
  return row ? row->cast_soul_attr() : 0;
}
int32_t cast_soul_level_helper::GetAttrIdByEquipItemInfo(const Piece& data) {
  SCRIPTED_STATIC(cast_soul_level_helper, GetAttrIdByEquipItemInfo, data);
  return GetAttrId(data->SubType(), data->SoulStair(), data->SoulLevel());
}

}  // namespace GameData
