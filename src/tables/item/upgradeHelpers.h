#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "tables/item/forgeTables.h"

// Strengthening and cast soul, by the part of the body. A row that is not there is logged and none.
namespace GameData {

class strengthen_helper : public Object {
  CLASS(strengthen_helper, Object);
  static Ref<strengthen> getStrengthenConfigByEquipTypeAndLevel(int32_t equipType, int32_t level);
  // Both are the caller's own, and empty without a row.
  static Ref<ById<float>> GetStrengthenAttribute(int32_t equipType, int32_t level);
  static Ref<List<Ref<BaseItemData>>> GetStrengthenNeedMaterial(int32_t equipType, int32_t level);
};

// The stairs of a part count from 0. Without a row, effects and limits are 0 and no player may enter the stair.
class cast_soul_stair_helper : public Object {
  CLASS(cast_soul_stair_helper, Object);
  using Piece = Ref<EquipItemInfo>;
  STATIC_FIELD(RowGroups<cast_soul_stair>, stairDict);  // by part
  static RowGroups<cast_soul_stair> StairDict();
  static void InitData();

  static Ref<cast_soul_stair> GetConfig(int32_t sub_type, int32_t soul_stair);
  static Ref<cast_soul_stair> GetConfigByEquipmentInfo(const Piece& data);
  static RowList<cast_soul_stair> GetStairsByPart(int32_t part_id);
  static int32_t GetStairUpLimitByPart(int32_t subType);  // the top stair
  static int32_t GetStairAttr(const Piece& data);
  static int32_t GetStairLevelUpLimit(const Piece& data);  // what the next stair asks; 2147483647 when there is none
  static int32_t GetLevelLimitByStair(const Piece& item);
  static bool IsMeetMaxStairAndLevel(const Piece& item);
};

class cast_soul_level_helper : public Object {
  CLASS(cast_soul_level_helper, Object);
  using Piece = Ref<EquipItemInfo>;
  static Ref<cast_soul_level> GetConfig(int32_t subType, int32_t soulStair, int32_t soulLevel);
  static Ref<cast_soul_level> GetConfigByEquipItemInfo(const Piece& data);
  static Ref<IntIntDictionary> GetLevelUpCost(const Piece& data);  // empty: it can't go up
  static int32_t GetAttrId(int32_t subType, int32_t soul_stair, int32_t soul_level);
  static int32_t GetAttrIdByEquipItemInfo(const Piece& data);
};

}  // namespace GameData
