/*
 * Answers what enchanting needs by looking up rows and deriving values from their cells.
 * enchant_data_helper fetches the row of a body part, turns two of its map cells into dictionaries
 * and scans those for the next stair. enchant_cost_helper builds a key from stair and locked
 * lines, picks the cost column by enchant type and takes the diamond count out of it. The
 * remaining helpers are plain lookups, apart from the damage coefficients, which fall back to a
 * shared list.
 */
#include "tables/item/enchantHelpers.h"

#include "core/texts/TessikStringUtils.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(enchant_data_helper, enchant_cost_helper, enchant_random_helper, equip_random_helper,
         equip_random_extent_helper)

BY_ID(enchant_data_helper, GetConfig, enchant_data::table.orLog(id, "enchant_data.xml不包含{0}的配置项"))
BY_ROW(enchant_data_helper, GetPartUnlockLevel, GetConfig, row->limit_level(), -1)
BY_ROW(enchant_data_helper, GetEnchantScoreDict, GetConfig,
       TessikStringUtils::Convert2Dic(row->enchanted_advance_score()), nullptr)
BY_ROW(enchant_data_helper, GetEnchantStairDict, GetConfig,
       TessikStringUtils::Convert2Dic(row->enchanted_advance_equip()), nullptr)

Ref<List<int32_t>> enchant_data_helper::GetSlotUnlockCostBySlotId(int32_t part_id, int32_t slot_id) {
  SCRIPTED_STATIC(enchant_data_helper, GetSlotUnlockCostBySlotId, part_id, slot_id);
  const auto row = GetConfig(part_id);
  // Slots count from 1, the lists from 0. The unsigned cast turns slot 0 and negative slots into
  // huge numbers, so the bounds check below refuses them too.
  const size_t slot = size_t(slot_id) - 1;
  // The two lists run in parallel, so a slot has to exist in both of them.
  if (!row || slot >= row->open_cost_id()->size() || slot >= row->open_cost_num()->size()) return nullptr;
  return make<List<int32_t>>(std::vector{(*row->open_cost_id())[slot], (*row->open_cost_num())[slot]});
}

// Finds the value under the first key above the stair. With steps {1: 100, 2: 300}, stair 1 gives
// 300 and stair 2 gives 0. Missing or empty steps give -1, which keeps a lack of data apart from
// the highest stair.
static int32_t nextStep(const Ref<ById<int32_t>>& steps, int32_t stair, const char* column) {
  if (!steps || steps->size() == 0) {
    eng::error(fmt("[en] {0} dict is empty !!!!!", column));
    return -1;
  }
  // Stopping at the first larger key finds the next stair only if the entries come in ascending
  // order.
  for (const auto& [threshold, needed] : *steps)
    if (threshold > stair) return needed;
  return 0;
}
int32_t enchant_data_helper::GetNextLevelScore(int32_t part_id, int32_t enchant_stair) {
  SCRIPTED_STATIC(enchant_data_helper, GetNextLevelScore, part_id, enchant_stair);
  return nextStep(GetEnchantScoreDict(part_id), enchant_stair, "enchanted_advance_score");
}
int32_t enchant_data_helper::GetNextLevelEquipStair(int32_t part_id, int32_t enchant_stair) {
  SCRIPTED_STATIC(enchant_data_helper, GetNextLevelEquipStair, part_id, enchant_stair);
  return nextStep(GetEnchantStairDict(part_id), enchant_stair, "enchanted_advance_equip");
}

BY_ID(enchant_cost_helper, GetConfig, enchant_cost::table.orLog(id, "enchant_cost.xml不包含{0}的配置项"))

Ref<IntIntDictionary> enchant_cost_helper::GetCostInfoByEnchantType(int32_t enchantStair, int32_t lockNum,
                                                                    int32_t type) {
  SCRIPTED_STATIC(enchant_cost_helper, GetCostInfoByEnchantType, enchantStair, lockNum, type);
  // Stair 3 with 2 locked lines reads row 32. lockNum has to stay below 10, or the key runs into
  // the rows of the next stair.
  const auto row = enchantStair == 0 ? nullptr : GetConfig(enchantStair * 10 + lockNum);
  // A missing row is treated as None, so the cases below can use the row unchecked.
  switch (row ? type : EnchantType::None) {
    case EnchantType::Normal: return row->enchant_common();
    case EnchantType::Adavanced: return row->enchant_advance();
    case EnchantType::Special: return row->enchant_special();
    case EnchantType::Perfect: return row->enchant_perfect();
    default: return nullptr;
  }
}

int32_t enchant_cost_helper::GetDiamondCostByAdavancedEnchant(int32_t enchatStair, int32_t lock_num) {
  SCRIPTED_STATIC(enchant_cost_helper, GetDiamondCostByAdavancedEnchant, enchatStair, lock_num);
  // The same item id that GetMyMoneyCountByItemId answers with money_diamond.
  constexpr int32_t kDiamond = 2;
  const auto cost = GetCostInfoByEnchantType(enchatStair, lock_num, EnchantType::Adavanced);
  // Stair 0 and unknown rows have no cost and come out as 0.
  return cost ? firstValue(*cost, kDiamond, 0) : 0;
}

BY_ID(enchant_random_helper, GetConfig, enchant_random::table.orLog(id, "enchant_random.xml不包含{0}的配置项"))
BY_ID(equip_random_helper, GetConfig, equip_random::table.orThrow(id, "配置表equip_value获取数据失败，错误id为{0}"))
BY_ID(equip_random_extent_helper, GetCfg, equip_random_extent::table[id])

Ref<List<int32_t>> equip_random_extent_helper::GetBaseDamageCoefficient(const Ref<equip_random>& random) {
  SCRIPTED_STATIC(equip_random_extent_helper, GetBaseDamageCoefficient, random);
  const auto row = GetCfg(random->id());
  // Equipment without a row here shares the one temp list, so callers must leave the result
  // unmodified.
  return row ? row->base_damage_coefficient() : Ref(&kept(temp));
}

}  // namespace GameData
