/*
 * Reads the parameters of heroes, wings, pets, myth beasts, seals, souls, artifacts and vocations.
 * The name getters work in two steps: a map gives the text id of a type or part, then a language
 * helper turns the id into text at the call. Other getters pick a rate, a name or a rank by
 * walking the entries of a row and comparing thresholds, so the order of the entries in the table
 * can decide the result.
 */
#include "core/GameOfTheSeasonManager.h"
#include "engine/system/Console.h"
#include "tables/system/accessors.h"

namespace GameData {

namespace {
using P = global_params_helper;

// The caller passes the translator, so one lookup serves both kinds of myth parts, and the title
// tells in the log which map lacks the part.
std::string partName(const P::IntMap& names, const char* title, int32_t part, std::string (*say)(int32_t)) {
  if (const int32_t* name = names->entries.tryGet(part)) return say(*name);
  eng::error(title + (" not contain key:" + toText(part)));
  return "";
}
std::string say(int32_t text) { return ExtensionUtil::ToLanguage(text); }
std::string sayInSeason(int32_t text) { return ExtensionUtil::ToLanguageNew(text); }
}  // namespace

PARAM_OF(std::string, GetHeroTypeName, heroType,
         TessikLanguageUtil::GetContent(map(Id::hero_sort_name)->entries[heroType]))
PARAM(IntMap, GetAllHeroTypes, map(Id::hero_sort_name))
PARAM(int32_t, GetAutoSelectHeroSeconds, number(Id::auto_select_hero_time_i))
PARAM_OF(std::string, GetWingTypeName, wingType,
         TessikLanguageUtil::GetContent(map(Id::wing_type_name_m)->entries[wingType]))
PARAM(int32_t, GetDesireMaxValue, number(Id::desire_max))
PARAM(Ints, GetCommetTriggerGrade, list(Id::commet_trigger_grade_l))
PARAM(Ints, GetCommetTriggerItem, list(Id::commet_trigger_item_l))
PARAM(int32_t, GetPetDevourOpenLevel, number(Id::pet_devour_open_level_i))

int32_t global_params_helper::GetPetExpUpgradeSpeedRate(int32_t maxExp) {
  SCRIPTED_STATIC(global_params_helper, GetPetExpUpgradeSpeedRate, maxExp);
  const auto& rates = *once(_petExpUpgradeSpeed, [] { return pairs(Id::pet_train_speed_time_m); });
  // The first rate is the starting value below, so a row without entries is stopped here with an
  // index error.
  if (rates.values.empty()) throwIndexError(0, 0);
  int32_t rate = rates.values[0];
  // Needs ascending keys, as the walk stops at the first threshold above maxExp. With 100:2, 500:3
  // and 1000:5, a maxExp of 700 gives 3, and 50 stops at once and keeps the first rate, 2.
  for (int32_t threshold : rates.keys) {
    if (threshold > maxExp) break;
    rate = rates.TryGetValue(threshold);
  }
  return rate;
}

PARAM(int32_t, GetInitMithNum, number(Id::mith_animals_num_i))
PARAM(int32_t, GetMaxMithNum, number(Id::mith_animals_maxnum_i))
PARAM(IntLists, GetMithNumAddCost, lists(Id::mith_animals_addnum_item_m))
KEPT_PROPERTY(IntMap, MithEquipPartNameDict, mithEquipPartNameDict, map(Id::mith_equip_position_name_m))
PARAM_OF(std::string, GetMythPartName, part_id,
         partName(MithEquipPartNameDict(), "MithEquipPartNameDict", part_id, sayInSeason))
PARAM(int32_t, GetMaxMythBagCount, number(Id::mith_equip_bag_i))
KEPT(IntLists, InitMythCastExtraCostDict, _castExtraCostDict, lists(Id::mith_animals_equip_combine_n))
PARAM_OF(Ints, GetMythCastExtraCostListByLevel, level,
         level == 0 ? nullptr : InitMythCastExtraCostDict()->entries.get(level))
KEPT(int32_t, GetMythEquipAutoLevel, _myth_equip_auto_level, number(Id::myth_equip_auto_level_i))
KEPT_PROPERTY(IntMap, SeasonMithEquipPartNameDict, seasonMithEquipPartNameDict,
              map(Id::season_mith_equip_position_name_m))
PARAM_OF(std::string, GetSeasonMythPartName, part_id,
         partName(SeasonMithEquipPartNameDict(), "SeasonMithEquipPartNameDict", part_id, say))
PARAM(int32_t, GetHandbookBagGridMaxNum, number(Id::handbook_backpack_i))
KEPT(IntMap, GetHandbookTradeIcon, handbookLevelIconDict, map(Id::handbook_trade_icon_m))
PARAM(Ints, GetNonTradeLevelCard, list(Id::nontrade_level_l))

std::string global_params_helper::GetSealTypeName(int32_t sealType) {
  SCRIPTED_STATIC(global_params_helper, GetSealTypeName, sealType);
  const auto& names = once(_sealTypeToNameIdDic, [] { return map(Id::shengyin_position_word_m); });
  const int32_t* name = names->entries.tryGet(sealType);
  return name ? sayInSeason(*name) : "";
}

// The list of seal grid numbers is kept, but the season is asked for at each call: entry 0 counts
// outside a season and entry 1 within one.
KEPT(Ints, GetTipsNoticeSealSoulList, _sealSoulList, list(Id::shenghun_sh_id_l))
KEPT(Ints, GetTipsNoticeSealCrystalList, _sealCrystalList, list(Id::shengjing_sj_id_l))
PARAM(int32_t, GetMaxSealGridNum,
      (*once(maxSealGridNumList, [] { return list(Id::shengin_package_l); }))[GameOfTheSeasonManager::IsInSeason()])
KEPT_PROPERTY(Ref<IntIntDictionary>, SoulUnlockLimitDict, soulUnlockLimitDict, pairs(Id::cast_soul_part_open_level_m))
PARAM(Ints, GetSoulPartList, make<List<int32_t>>(SoulUnlockLimitDict()->keys))

int32_t global_params_helper::GetSoulUnlockLevelByPart(int32_t part_id) {
  SCRIPTED_STATIC(global_params_helper, GetSoulUnlockLevelByPart, part_id);
  const auto levels = SoulUnlockLimitDict();
  // IndexOf is asked first, so the result for an absent part doesn't depend on what TryGetValue
  // gives for it.
  return levels->IndexOf(part_id) < 0 ? INT32_MAX : levels->TryGetValue(part_id);
}

PARAM(int32_t, GetSoulCostIconId, number(Id::cast_soul_icon_i))
KEPT(Ints, GetArtifactDecomposeGainItemList, _artifactDecomposeGainItemList, list(Id::artifact_materials_l))

int32_t global_params_helper::GetArtifactQualityLangId(int32_t weigt) {
  SCRIPTED_STATIC(global_params_helper, GetArtifactQualityLangId, weigt);
  const auto names = once(artifactQualityLangIdDict, [] { return map(Id::quality_artifact_fuse_m); });
  // Takes the first threshold strictly above the weight, so the order of the entries counts. With
  // 0, 10 and 20, a weight of 10 gives the name at 20, while 25 finds none and falls back to key
  // 0.
  for (auto& [threshold, name] : *names)
    if (threshold > weigt) return name;
  return names->entries[0];
}

KEPT(Ref<IntArrayDictionary>, vocationIcon, _vocationIcon, arrays(Id::replace_vocation_icon_n))
PARAM_OF(Ints, GetIconArray, vocation, vocationIcon()->TryGetValue(vocation))
KEPT(IntMap, GetChangeVocationCost, _changeVocationCostDic, map(Id::change_master_role_costs_m))

int32_t global_params_helper::GetChangeVocationItemId() {
  SCRIPTED_STATIC(global_params_helper, GetChangeVocationItemId);
  return once(_changeVocationItemId, [] {
    // Takes the first key of the cost map, so a second item in that row has no effect here.
    const auto items = keysOf(GetChangeVocationCost());
    return items->size() ? (*items)[0] : 0;
  });
}

// The rank with the highest of the levels that are not below this one.
int32_t global_params_helper::GetUltraRank(int32_t level) {
  SCRIPTED_STATIC(global_params_helper, GetUltraRank, level);
  const auto levels = once(UltraRankDict, [] { return map(Id::ultra_state_m); });
  // Starting from 0 leaves out levels of 0 or less. With 1:10, 2:20 and 3:30, level 15 passes over
  // rank 1, takes 2 and then 3, and level 31 finds nothing. Of ranks with equal levels the first
  // one met stays, as the comparison is strict.
  int32_t found = 0, highest = 0;
  for (auto& [rank, needed] : *levels)
    if (needed > highest && needed >= level) std::tie(found, highest) = std::tie(rank, needed);
  return found;
}

PARAM(int32_t, GetUltraLevel, number(Id::ultra_level_i))
KEPT(Ints, GetAchievementLevelPoint, _achievement_level_point, list(5032))

}  // namespace GameData
