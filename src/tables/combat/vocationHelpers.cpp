/*
 * Answers what a tier of a vocation brings and what a change of vocation asks for. The rows of
 * vocation_level are regrouped into dictionaries by vocation and then by tier, which are built at
 * the first question and kept in static fields. The passive skills are regrouped again when a
 * season has started or ended since. What is new in a tier is found by comparing it with the tier
 * one below.
 */
#include "tables/combat/vocationHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(vocation_level_helper, vocation_change_helper)

namespace {
using Tiers = vocation_level_helper;
using Tier = Ref<vocation_level>;

// Files what read makes of each row under its vocation and tier. The call inside decltype only
// names the type and is never run, so read needn't cope with a null row.
template<class Read> auto byTier(Read read) {
  const auto index = make<ById<Ref<ById<decltype(read(Tier()))>>>>();
  vocation_level::table.each([&](const Tier& row) {
    const int32_t vocation = row->vocation(), level = row->vocation_level_();
    const auto value = read(row);
    auto& levels = kept(index->entries.getOrAdd(vocation)).entries;
    // Of several rows with the same vocation and tier the first one counts.
    if (!levels.has(level)) levels.add(level, value);
  });
  return index;
}
// A missing vocation and a missing tier both answer null, so V has to be a type that can be null.
template<class V> V at(const Tiers::ByTier<V>& index, int32_t vocation, int32_t level) {
  const auto levels = index->entries.get(vocation);
  return levels ? levels->entries.get(level) : nullptr;
}

Tier itself(const Tier& row) { return row; }
Tier skillsOf(int32_t vocation, int32_t level) {
  Tiers::InitData();
  // Level 0 takes the skills of tier 1. tierOf makes no such change, so names and bonuses at level
  // 0 need a row for tier 0.
  return at(Tiers::dicData, vocation, level == 0 ? 1 : level);
}
Tier tierOf(int32_t vocation, int32_t level) {
  Tiers::InitVocationLeveDict();
  return at(Tiers::vocationLevelDict, vocation, level);
}
}  // namespace

void Tiers::Init() {
  SCRIPTED_STATIC(Tiers, Init);
  // Each list is a copy, so changing one doesn't reach the table; the callers of GetSpellList
  // still share it.
  if (!dic) dic = byTier([](const Tier& row) { return make<List<int32_t>>(row->spell()->items); });
}
void Tiers::InitData() {
  SCRIPTED_STATIC(Tiers, InitData);
  if (!dicData) dicData = byTier(itself);
}
void Tiers::InitVocationLeveDict() {
  SCRIPTED_STATIC(Tiers, InitVocationLeveDict);
  // The same grouping as in dicData, held in a field of its own.
  if (!vocationLevelDict) vocationLevelDict = byTier(itself);
}
void Tiers::InitPassiveSpellDict() {
  SCRIPTED_STATIC(Tiers, InitPassiveSpellDict);
  const bool inSeason = GameOfTheSeasonManager::IsInSeason();
  // The season decides which column was read, so the dictionary is good only for the state it was
  // built in.
  if (passiveSpellDic && passiveSpellSeasonState == inSeason) return;
  passiveSpellDic =
      byTier([&](const Tier& row) { return inSeason ? row->season_passive_spell() : row->passive_spell(); });
  // Noted after the build, so that a failure there leaves the old dictionary with its matching
  // state.
  passiveSpellSeasonState = inSeason;
}

BY_ID(Tiers, GetInstanceCfg, vocation_level::table.orPrint(id, "vocation_level.xml 找不到id:{0}"))

Tiers::Ints Tiers::GetSpellList(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetSpellList, vocation, level);
  Init();
  return orEmpty(at(dic, vocation, level == 0 ? 1 : level));
}

Tiers::Ints Tiers::GetCommonSpellList(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetCommonSpellList, vocation, level);
  const Tier row = skillsOf(vocation, level);
  // Null for an unknown tier, here and in GetChangeAttackSpellList, while GetSpellList goes
  // through orEmpty.
  return row ? row->common_spell() : nullptr;
}
Tiers::Ints Tiers::GetChangeAttackSpellList(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetChangeAttackSpellList, vocation, level);
  const Tier row = skillsOf(vocation, level);
  return row ? row->change_attack() : nullptr;
}
int32_t Tiers::GetActiveSpellList(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetActiveSpellList, vocation, level);
  const Tier row = skillsOf(vocation, level);
  return row ? row->active_spell() : 0;
}
std::string Tiers::GetVocationName(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetVocationName, vocation, level);
  const Tier row = tierOf(vocation, level);
  return row ? ExtensionUtil::ToLanguage(row->name()) : "";
}

Tiers::Ints Tiers::GetNewOpenPassiveSpellList(int32_t vocation, int32_t curVocationLevel) {
  SCRIPTED_STATIC(Tiers, GetNewOpenPassiveSpellList, vocation, curVocationLevel);
  InitPassiveSpellDict();
  const Ints now = orEmpty(at(passiveSpellDic, vocation, curVocationLevel));
  // Without a row for the tier below, each skill of this tier counts as new. With 11, 12 before
  // and 11, 12, 13, 13 now, the answer is 13, once.
  const Ints before = orEmpty(at(passiveSpellDic, vocation, curVocationLevel - 1));
  const auto opened = make<List<int32_t>>();
  for (int32_t skill : *now)
    if (!holds(before->items, skill)) addOnce(opened->items, skill);
  return opened;
}

Ref<List<std::string>> Tiers::GetAddedAttributeList(int32_t vocation, int32_t curVocationLevel) {
  SCRIPTED_STATIC(Tiers, GetAddedAttributeList, vocation, curVocationLevel);
  const auto bonusesOf = [&](int32_t level) {
    const Tier row = tierOf(vocation, level);
    // A tier without a row is asked for as effect 0.
    return Bonuses::of(row ? row->effect_id() : 0);
  };
  const Bonuses now = bonusesOf(curVocationLevel), before = bonusesOf(curVocationLevel - 1);
  // Gains and unmatched are working copies: now.ids must stay whole, because the descriptions are
  // made from it at the end.
  const auto gains = make<List<float>>(now.values->items);
  const auto unmatched = make<List<int32_t>>(now.ids->items);  // of equal attributes the first belongs to the first
  for (size_t i = 0; i < std::min(before.ids->size(), before.values->size()); i++) {
    // With attribute 5 twice now, at 10 and 20, and once before at 4, the first becomes 6 and the
    // second stays 20. A matched id is overwritten with 0, so the next 5 from before would go to
    // the second.
    const int32_t same = ExtensionUtil::IndexOf(unmatched, (*before.ids)[i]);
    // An attribute that this tier no longer has is passed over, so its loss isn't listed.
    if (same < 0 || size_t(same) >= gains->size()) continue;
    (*gains)[same] -= (*before.values)[i];
    (*unmatched)[same] = 0;
  }
  return attri_effect_helper::GetAttributeDescList(now.ids, gains, "{0}: +{1}", false);
}

// Without a row the lists are new and empty, and the numbers are 0. The tasks depend on whether a
// season runs at the time of the call.
BY_ID(vocation_change_helper, GetConfig, vocation_change::table.orPrint(id, "vocation_change.xml 找不到id:{0}"))
BY_ROW(vocation_change_helper, GetNewEquipNameId, GetConfig, row->equip_unlock(), make<List<int32_t>>())
BY_ROW(vocation_change_helper, GetNewSwitchEquipId, GetConfig, row->changeling_unlock(), make<List<int32_t>>())
BY_ROW(vocation_change_helper, GetVocationChangeTask, GetConfig,
       GameOfTheSeasonManager::IsInSeason() ? row->task_season() : row->task(), make<List<int32_t>>())
BY_ROW(vocation_change_helper, GetVocationChangeCost, GetConfig, row->price(), 0)
BY_ROW(vocation_change_helper, GetVocationChangeLevelLimit, GetConfig, row->complete_level_need(), 0)

}  // namespace GameData
