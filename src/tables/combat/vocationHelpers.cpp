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

template<class Read> auto byTier(Read read) {
  const auto index = make<ById<Ref<ById<decltype(read(Tier()))>>>>();
  vocation_level::table.each([&](const Tier& row) {
    const int32_t vocation = row->vocation(), level = row->vocation_level_();
    const auto value = read(row);
    auto& levels = kept(index->entries.getOrAdd(vocation)).entries;
    if (!levels.has(level)) levels.add(level, value);
  });
  return index;
}
template<class V> V at(const Tiers::ByTier<V>& index, int32_t vocation, int32_t level) {
  const auto levels = index->entries.get(vocation);
  return levels ? levels->entries.get(level) : nullptr;
}

Tier itself(const Tier& row) { return row; }
Tier skillsOf(int32_t vocation, int32_t level) {
  Tiers::InitData();
  return at(Tiers::dicData, vocation, level == 0 ? 1 : level);
}
Tier tierOf(int32_t vocation, int32_t level) {
  Tiers::InitVocationLeveDict();
  return at(Tiers::vocationLevelDict, vocation, level);
}
}  // namespace

void Tiers::Init() {
  SCRIPTED_STATIC(Tiers, Init);
  if (!dic) dic = byTier([](const Tier& row) { return make<List<int32_t>>(row->spell()->items); });
}
void Tiers::InitData() {
  SCRIPTED_STATIC(Tiers, InitData);
  if (!dicData) dicData = byTier(itself);
}
void Tiers::InitVocationLeveDict() {
  SCRIPTED_STATIC(Tiers, InitVocationLeveDict);
  if (!vocationLevelDict) vocationLevelDict = byTier(itself);
}
void Tiers::InitPassiveSpellDict() {
  SCRIPTED_STATIC(Tiers, InitPassiveSpellDict);
  const bool inSeason = GameOfTheSeasonManager::IsInSeason();
  if (passiveSpellDic && passiveSpellSeasonState == inSeason) return;
  passiveSpellDic =
      byTier([&](const Tier& row) { return inSeason ? row->season_passive_spell() : row->passive_spell(); });
  passiveSpellSeasonState = inSeason;
}

BY_ID(Tiers, GetInstanceCfg, vocation_level::table.orPrint(id, "vocation_level.xml 找不到id:{0}"))

Tiers::Ints Tiers::GetSpellList(int32_t vocation, int32_t level) {
  SCRIPTED_STATIC(Tiers, GetSpellList, vocation, level);
  Init();
  return orEmpty(at(dic, vocation, level == 0 ? 1 : level));
}

#define OF_TIER(name, find, answer, otherwise)                               \
  decltype(Tiers::name(0, 0)) Tiers::name(int32_t vocation, int32_t level) { \
    SCRIPTED_STATIC(Tiers, name, vocation, level);                           \
    const Tier row = find(vocation, level);                                  \
    return row ? answer : otherwise;                                         \
  }
OF_TIER(GetCommonSpellList, skillsOf, row->common_spell(), nullptr)
OF_TIER(GetChangeAttackSpellList, skillsOf, row->change_attack(), nullptr)
OF_TIER(GetActiveSpellList, skillsOf, row->active_spell(), 0)
OF_TIER(GetVocationName, tierOf, ExtensionUtil::ToLanguage(row->name()), "")
#undef OF_TIER

Tiers::Ints Tiers::GetNewOpenPassiveSpellList(int32_t vocation, int32_t curVocationLevel) {
  SCRIPTED_STATIC(Tiers, GetNewOpenPassiveSpellList, vocation, curVocationLevel);
  InitPassiveSpellDict();
  const Ints now = orEmpty(at(passiveSpellDic, vocation, curVocationLevel));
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
    return Bonuses::of(row ? row->effect_id() : 0);
  };
  const Bonuses now = bonusesOf(curVocationLevel), before = bonusesOf(curVocationLevel - 1);
  const auto gains = make<List<float>>(now.values->items);
  const auto unmatched = make<List<int32_t>>(now.ids->items);  // of equal attributes the first belongs to the first
  for (size_t i = 0; i < std::min(before.ids->size(), before.values->size()); i++) {
    const int32_t same = ExtensionUtil::IndexOf(unmatched, (*before.ids)[i]);
    if (same < 0 || size_t(same) >= gains->size()) continue;
    (*gains)[same] -= (*before.values)[i];
    (*unmatched)[same] = 0;
  }
  return attri_effect_helper::GetAttributeDescList(now.ids, gains, "{0}: +{1}", false);
}

#define OF_STEP(name, answer, otherwise) BY_ROW(vocation_change_helper, name, GetConfig, answer, otherwise)
BY_ID(vocation_change_helper, GetConfig, vocation_change::table.orPrint(id, "vocation_change.xml 找不到id:{0}"))
OF_STEP(GetNewEquipNameId, row->equip_unlock(), make<List<int32_t>>())
OF_STEP(GetNewSwitchEquipId, row->changeling_unlock(), make<List<int32_t>>())
OF_STEP(GetVocationChangeTask, GameOfTheSeasonManager::IsInSeason() ? row->task_season() : row->task(),
        make<List<int32_t>>())
OF_STEP(GetVocationChangeCost, row->price(), 0)
OF_STEP(GetVocationChangeLevelLimit, row->complete_level_need(), 0)
#undef OF_STEP

}  // namespace GameData
