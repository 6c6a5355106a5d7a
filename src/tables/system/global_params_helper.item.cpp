/*
 * Answers questions about items, equipment, gems, strengthening and experience buffs from the
 * global parameter table. Two kinds of lookup recur: an exact one by key, sometimes with a
 * substitute for a missing key, and a threshold one that walks levels upwards to find the one
 * reached or the next. Gem and equipment star thresholds are kept as a map and a list of its keys,
 * filled together by the map's getter. Open gem slots and the strengthening limit also depend on
 * the player's present state, so they are worked out at each call.
 */
#include "core/log/LoggerHelper.h"
#include "tables/system/accessors.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

namespace {
using P = global_params_helper;

// Ascending order is a promise to the callers: GetTotalGemEffect and NextGemLevel walk such a list
// and give wrong levels without it. Keys 30, 10, 20 become [10, 20, 30].
P::Ints sortedKeys(const P::IntMap& map) {
  const auto keys = keysOf(map);
  std::sort(keys->begin(), keys->end());
  return keys;
}
// Keeps a map and, beside it, the thresholds that are its keys.
const P::IntMap& thresholds(P::IntMap& place, P::Ints& keys, int32_t id) {
  // The map's handle alone tells whether both fields are filled.
  if (place) return place;
  const auto read = P::map(id);
  keys = sortedKeys(read);
  // Assigned after the keys, so a map in place means that its key list is there too; a failure in
  // between leaves it unset and the read is repeated.
  return place = read;
}
std::string textAt(const P::IntMap& texts, int32_t key) {
  // The pointer tells a missing key from a stored number: a missing one gives an empty text, a
  // stored one is turned into text by ToLanguage.
  const int32_t* text = texts->entries.tryGet(key);
  return text ? ExtensionUtil::ToLanguage(*text) : "";
}
}  // namespace

PARAM(int32_t, GetMaxStrengthenLevel, number(Id::max_strengthen_level))
PARAM_OF(std::string, GetItemBagCategoryName, index,
         TessikLanguageUtil::GetContent(map(Id::beibao_yeqian_m)->entries[index]))

int32_t global_params_helper::GetQualityIcon(int32_t quality) {
  SCRIPTED_STATIC(global_params_helper, GetQualityIcon, quality);
  const auto icons = map(Id::quality_icon_m);
  // A quality without an icon borrows that of quality 1, so the table must contain key 1.
  return icons->entries[icons->entries.has(quality) ? quality : 1];
}

// In the three cell-count pairs below, entry 0 is the maximum and entry 1 the free count. Type and
// quality names are turned into texts for the whole map inside the reader passed to once, so a
// lookup by key does no conversion.
KEPT_PROPERTY(Ints, EnchantPositionList, _enchantPositionList, list(Id::enchant_position_l))
PARAM_OF(std::string, GetEquipTypeName, equipType,
         once(_equipTypeToNameDic, [] { return languageTexts(map(Id::position_word_m)); })->entries.get(equipType))
PARAM_OF(std::string, GetQualityName, quality, once(_qualityToNameDic, [] {
                                                 return languageTexts(map(Id::item_quality_color_name_m));
                                               })->entries.get(quality))
PARAM(int32_t, GetLotteryDepotMaxCellCount, entry(Id::lottery_warehouse_l, 0))
PARAM(int32_t, GetLotteryDepotFreeCellCount, entry(Id::lottery_warehouse_l, 1))
KEPT(int32_t, GetBagMaxCellCount, _bagMaxCellCount, entry(Id::bag_cell_num_l, 0))
KEPT(int32_t, GetBagFreeCellCount, _bagFreeCellCount, entry(Id::bag_cell_num_l, 1))
PARAM(int32_t, GetDepotMaxCellCount, (*once(_depotCellNumList, [] { return list(Id::depot_cell_num_l); }))[0])
PARAM(int32_t, GetDepotFreeCellCount, (*once(_depotCellNumList, [] { return list(Id::depot_cell_num_l); }))[1])
PARAM(IntMap, GetCellActiveCost, map(Id::cell_active_cost_m))
PARAM(IntLists, GetItemQualityColorIcon, lists(Id::item_quality_color_n))
PARAM(IntMap, GetRuneQualityColorIcon, map(Id::rune_quality_color_m))
PARAM_OF(std::string, GetItemTypeName, type,
         textAt(once(_itemTypeNameDic, [] { return map(Id::item_type_to_chinese_name_m); }), type))
KEPT_PROPERTY(IntMap, StrengthenBonusDict, _strengthenBonusDict, map(Id::strengthen_achieve_m))
KEPT_PROPERTY(Ints, StrengthenBonusLevelList, _strengthenBonusLevelList, sortedKeys(StrengthenBonusDict()))

auto global_params_helper::GemNumDic() -> IntMap {
  // Fills two fields: the map of slots to stairs, and _gemSlotList with the map's keys in the
  // order keysOf gives them.
  STATIC_GETTER(global_params_helper, GemNumDic);
  if (_gemNumDic) return _gemNumDic;
  const auto stairs = map(Id::gem_slots_unlock_stairs_m);
  // Done before the map is stored, because the map is what the test above looks at.
  _gemSlotList = keysOf(stairs);
  return _gemNumDic = stairs;
}

auto global_params_helper::GetGemSlotList(int32_t stair) -> Ints {
  // Does not use the field _gemSlotList, which holds all slots of the stair map; this list has
  // just the open ones.
  SCRIPTED_STATIC(global_params_helper, GetGemSlotList, stair);
  // A new list each time, since the outcome varies with the stair and the player; changing it does
  // not touch kept data.
  const auto open = make<List<int32_t>>();
  // The maps give the value needed for each slot, and reaching it exactly is enough: with {1: 3,
  // 2: 5} and a reached value of 4, slot 1 is added and slot 2 is not.
  const auto addOpen = [&](const IntMap& slots, int32_t reached) {
    for (auto& [slot, needed] : *slots)
      if (needed <= reached) open->items.push_back(slot);
  };
  // Slots opened by stair come before those opened by VIP level. Nothing removes duplicates, so a
  // slot present in both maps and open in both appears twice.
  addOpen(GemNumDic(), stair);
  addOpen(GetVipGemSlotDic(), PlayerAvatar::Player()->vip_right_level());
  return open;
}

// The two level-list properties name the matching map getter as their filler, because thresholds
// writes the list as a side product of reading the map.
KEPT(IntMap, GetVipGemSlotDic, _vipGemNumDic, map(Id::gem_slots_unlock_vip_levels_m))
PARAM(IntMap, GetTotalEquipStarDic,
      thresholds(_equipStarEffectDic, _equipStarEffectDictIdList, Id::equipment_achieve_m))
PROPERTY_PARAM(Ints, EquipStarEffectLevelList, filled(_equipStarEffectDictIdList, {}, GetTotalEquipStarDic))
PARAM(IntMap, GetTotalGemDict, thresholds(_gemEffectDic, _gemEffectDictIdList, Id::gem_achieve_m))
PROPERTY_PARAM(Ints, GemEffectLevelList, filled(_gemEffectDictIdList, {}, GetTotalGemDict))

int32_t global_params_helper::GetTotalGemEffect(int32_t level) {
  SCRIPTED_STATIC(global_params_helper, GetTotalGemEffect, level);
  const auto effects = GetTotalGemDict();
  const auto levels = GemEffectLevelList();
  // Stands for no threshold reached, and is then looked up like a real one.
  int32_t reached = 0;
  // There is no early exit; as the levels ascend, the last match is the highest. With [10, 20,
  // 30], level 25 ends at 20 and level 5 stays at 0.
  for (int32_t one : *levels)
    if (one <= level) reached = one;
  // A level below the first threshold finds an effect only if the table has a key 0; otherwise the
  // error is logged and -1 returned.
  if (const int32_t* effect = effects->entries.tryGet(reached)) return *effect;
  LoggerHelper::Error("gem_achieve_m not contain key:" + toText(reached), true);
  return -1;
}

int32_t global_params_helper::NextGemLevel(int32_t curlevel) {
  SCRIPTED_STATIC(global_params_helper, NextGemLevel, curlevel);
  const auto levels = GemEffectLevelList();
  // Strictly greater, and the first match is the nearest because the list ascends: with [10, 20,
  // 30], 20 leads to 30. From 30 on there is no next level, which is logged and gives -1.
  for (int32_t level : *levels)
    if (level > curlevel) return level;
  LoggerHelper::Error("NextGemLevel:-1", true);
  return -1;
}

KEPT(IntLists, GetGemInlayParts, _gemInlayBodies, lists(Id::equip_gem_slots_type_n))

int32_t global_params_helper::GetInlayGemType(int32_t equipType) {
  SCRIPTED_STATIC(global_params_helper, GetInlayGemType, equipType);
  const auto parts = GetGemInlayParts();
  // Searches the map backwards, from equipment type to gem type: with {1: [3, 4], 2: [5]}, type 5
  // gives 2 and type 9 falls through to 0. If two gem types list the same equipment, the first in
  // map order wins.
  for (auto& [gemType, equipTypes] : *parts)
    if (ExtensionUtil::Contains(equipTypes, equipType)) return gemType;
  return 0;
}

PARAM_OF(std::string, GetStairName, stair,
         once(_stairWordDic, [] { return languageTexts(map(Id::stairs_word_name_m)); })->entries.get(stair))
PARAM(Ints, GetOneKeySellSubtypeList, list(Id::onekey_sell_equipment_subtype_limit_l))
PARAM(int32_t, GetSuitStairLimit, number(Id::suit_stairs_limit_i))
PARAM_OF(std::string, GetEquipQualityName, quality,
         once(_equipQualityToNameDic, [] { return languageTexts(map(Id::quality_m)); })->entries.get(quality))
PARAM(int32_t, GetEnchantFreeCount, number(Id::free_enchant_i))
PARAM(int32_t, GetExpItem1Id, number(Id::exp_item1_id_i))
PARAM(int32_t, GetExpItem2Id, number(Id::exp_item2_id_i))
PARAM(int32_t, GetExpItem3Id, number(Id::exp_item3_id_i))
KEPT(Ints, GetExpItemBuffIdList, _expBuffIdList, list(Id::exp_buff_notice_l))

int32_t global_params_helper::GetItemIdToBuffId(int32_t item_id) {
  SCRIPTED_STATIC(global_params_helper, GetItemIdToBuffId, item_id);
  const auto buffs = GetExpItemBuffIdList();
  // Exactly three buffs are expected; with another count no item is matched and the result is 0,
  // as for an unknown item.
  if (buffs->size() != 3) return 0;
  // The buffs do not follow the numbering of the items: with [501, 502, 503], item 2 gives 501,
  // item 1 gives 502 and item 3 gives 503.
  if (item_id == GetExpItem2Id()) return (*buffs)[0];
  if (item_id == GetExpItem1Id()) return (*buffs)[1];
  return item_id == GetExpItem3Id() ? (*buffs)[2] : 0;
}

PARAM(int32_t, GetSuperExpBuff, number(Id::super_exp_buff_i))
KEPT(Ints, GetSuperExpBuffIdList, _showExpBuffIdList, list(Id::mijing_exp_buff_l))
KEPT(IntMap, GetExpBuffId, _expBuffIdDic, map(Id::exp_buff_id_m))
PARAM(uint32_t, GetEquipTipsDisappearSecond, number<uint32_t>(Id::equip_tips_disappear_i))
PARAM(int32_t, GetBagOneKeySellOpenLevel, number(Id::bag_onkey_sell_open_level_i))
PARAM_OF(std::string, GetSuitTypeNameBySuitLevel, suitLevel,
         textAt(once(_suitNameDict, [] { return map(Id::suit_name_m); }), suitLevel))
PARAM_OF(int32_t, GetDropQuality, quality,
         once(qualityDic, [] { return map(Id::drop_quality_m); })->entries.get(quality))
KEPT_PROPERTY(IntMap, StengthenLevelLimitDict, stengthenLevelLimitDict, map(Id::strength_level_limti_m))

// Only a level that stands in the table has a limit, and those below the first one have its limit.
int32_t global_params_helper::GetStengthenLevelLimitByGlobalCfg() {
  SCRIPTED_STATIC(global_params_helper, GetStengthenLevelLimitByGlobalCfg);
  const int32_t level = PlayerAvatar::Player()->level();
  const auto limits = StengthenLevelLimitDict();
  const auto levels = keysOf(limits);
  // Starting at the first key covers players below it, and requires a table that is not empty.
  int32_t reached = (*levels)[0];
  // Stops at the first key above the level, so the keys have to come in ascending order.
  for (int32_t one : *levels) {
    if (one > level) break;
    reached = one;
  }
  // INT32_MAX means no limit. With {10: 50, 20: 80}, levels 5 and 10 give 50 and level 20 gives
  // 80, but level 15 has reached 10, which is below it, and so has no limit.
  return reached < level ? INT32_MAX : limits->entries[reached];
}

// The parameter counts in units of 10000. Reading it as int64_t makes the product 64 bits wide:
// 300000 becomes 3000000000, which an int32_t could not hold. The notice check in the next row
// passes when the money equals the limit.
KEPT_UNLESS(-1, int64_t, GetStrengthenTipsMoneyLimit, moneyLimit, number<int64_t>(Id::strength_tips_money_i) * 10000)
PARAM(bool, CheckCanShowStrenthenNotice, PlayerAvatar::Player()->money_gold >= GetStrengthenTipsMoneyLimit())
KEPT(Ints, GetExpGuardItemIdList, _expGuardItemIdList, filledList(Id::exp_equip_l))
KEPT(Ints, GetAvoidDamageGuardItemIdList, _avoidDamageGuardIemIdList, filledList(Id::defend_equip_l))

auto global_params_helper::GetTipsBgIdListByQuality(int32_t quality) -> Ints {
  SCRIPTED_STATIC(global_params_helper, GetTipsBgIdListByQuality, quality);
  auto& pictures = once(_tipsBgList, [] { return lists(Id::tips_bg_icon_id_n); })->entries;
  // Qualities without pictures use the list under key 0, not 1 as in GetQualityIcon, so that key
  // must exist.
  return pictures[pictures.has(quality) ? quality : 0];
}

PARAM_OF(bool, GetRareNotReason, id,
         ExtensionUtil::Contains(once(rareNotReason, [] { return list(Id::item_rare_not_reason_l); }), id))
PARAM(int32_t, GetHangUpItemId, number(Id::hang_up_item_id_i))
PARAM(int32_t, GetHangUpTimeLimit, number(Id::hang_up_time_limit_i))
PARAM(int32_t, GetOfflineExpItemId, number(Id::lixian_exp_item_id_i))
PARAM(int32_t, GetSpaceTimeItemId, number(Id::shikongmiling_item_id_i))

}  // namespace GameData
