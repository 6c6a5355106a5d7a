#pragma once
#include "tables/item/forgeTables.h"

namespace GameData {

CONSTANTS(EnchantType, None = 0, Normal = 1, Adavanced = 2, Special = 3, Perfect = 4);

// What enchanting a part of the body needs. A part without a row is logged; its answers are none or -1.
class enchant_data_helper : public Object {
  CLASS(enchant_data_helper, Object);
  static Ref<enchant_data> GetConfig(int32_t id);
  static int32_t GetPartUnlockLevel(int32_t part_id);
  static Ref<List<int32_t>> GetSlotUnlockCostBySlotId(int32_t part_id, int32_t slot_id);  // item and count; from slot 1
  static Ref<ById<int32_t>> GetEnchantScoreDict(int32_t id);
  static Ref<ById<int32_t>> GetEnchantStairDict(int32_t id);
  // What the next stair needs; 0 on the highest.
  static int32_t GetNextLevelScore(int32_t part_id, int32_t enchant_stair);
  static int32_t GetNextLevelEquipStair(int32_t part_id, int32_t enchant_stair);
};

class enchant_cost_helper : public Object {
  CLASS(enchant_cost_helper, Object);
  static Ref<enchant_cost> GetConfig(int32_t id);  // may be none
  static Ref<IntIntDictionary> GetCostInfoByEnchantType(int32_t enchantStair, int32_t lockNum, int32_t type);  // too
  static int32_t GetDiamondCostByAdavancedEnchant(int32_t enchatStair, int32_t lock_num);
};

class enchant_random_helper : public Object {
  CLASS(enchant_random_helper, Object);
  static Ref<enchant_random> GetConfig(int32_t id);  // may be none
};

class equip_random_helper : public Object {
  CLASS(equip_random_helper, Object);
  static Ref<equip_random> GetConfig(int32_t id);  // an unknown one throws
};

class equip_random_extent_helper : public Object {
  CLASS(equip_random_extent_helper, Object);
  STATIC_FIELD(Ref<List<int32_t>>, temp);  // empty
  static Ref<equip_random_extent> GetCfg(int32_t id);
  static Ref<List<int32_t>> GetBaseDamageCoefficient(const Ref<equip_random>& random);
};

}  // namespace GameData
