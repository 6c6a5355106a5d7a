/*
 * Answers questions about titles and realm steps from their tables. The title side builds its
 * groups and one fight force per title a single time, in Initial(), and shares these static
 * results; each getter that uses them calls Initial() first. Which titles a player may see is
 * worked out again on each call, from his title state and his alliance rank state. The realm side
 * keeps nothing and picks ordinary or season columns by IsInSeason().
 */
#include "tables/social/titleHelpers.h"

#include "combat/skills/FightForceCalculate.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "engine/system/Console.h"
#include "features/character/titles/TitleData.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/rules.h"
#include "tables/territory/territoryHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(title_helper, realm_helper)

BY_ID(title_helper, GetConfig, title::table.orLog(id, "title.xml不包含{0}的配置项"))
BY_ID(title_helper, GetTitleName, ExtensionUtil::ToLanguage(GetConfig(id)->name()))
BY_ID(title_helper, GetEffectId, GetConfig(id)->attr())
BY_ID(title_helper, GetTitleTimeLimit, int32_t(int64_t(GetConfig(id)->time()) * 60))
BY_ID(title_helper, IsAutoPutOn, GetConfig(id)->auto_put_on() == 1)
BY_ID(title_helper, IsGetShowTitle, GetConfig(id)->get_show() != 1 || ofPlayer<TitleData>()->GetTitleState(id) < 2)

void title_helper::Initial() {
  SCRIPTED_STATIC(title_helper, Initial);
  // _groupSet marks a finished setup and is therefore filled last: if a row throws while its force
  // is worked out, the next call starts over instead of finding half of the data.
  if (_groupSet) return;
  _groupDict = title::table.groupedBy(&title::group);
  const auto forces = make<ById<int64_t>>();
  title::table.each(
      [&](const auto& row) { forces->entries.set(row->id(), CalculateFightByAttrFunction(GetEffectId(row->id()))); });
  _fightForceDict = forces;
  _groupSet = keysOf(*_groupDict);
}

// The ids and values of the effect are first spread into the full attribute list, because the
// force is calculated from that form.
int64_t title_helper::CalculateFightByAttrFunction(int32_t effectId) {
  SCRIPTED_STATIC(title_helper, CalculateFightByAttrFunction, effectId);
  const auto ids = attri_effect_helper::GetAttributeIdList(effectId);
  const auto values = attri_effect_helper::GetAttributeValueList(effectId);
  return FightForceCalculate::FightForceCalculateFunctionByFloatList(
      battle_attrs_config_helper::GetFullAttrValueListByArray(ids, values));
}

int64_t title_helper::GetTitleFightForce(int32_t id) {
  SCRIPTED_STATIC(title_helper, GetTitleFightForce, id);
  Initial();
  if (const int64_t* force = _fightForceDict->entries.tryGet(id)) return *force;
  eng::error(fmt("[error] _fightForceDict not contain key: {0}", id));
  return 0;
}

Ref<List<int32_t>> title_helper::GetGroupIdSet() {
  SCRIPTED_STATIC(title_helper, GetGroupIdSet);
  Initial();
  // This is the shared list itself. A change made to it stays, as Initial() does not build it
  // again.
  return _groupSet;
}

Ref<List<int32_t>> title_helper::GetGroupIdList() {
  SCRIPTED_STATIC(title_helper, GetGroupIdList);
  return make<List<int32_t>>(GetGroupIdSet()->items);
}

RowList<title> title_helper::GetTitleListByGroupId(int32_t groupId) {
  SCRIPTED_STATIC(title_helper, GetTitleListByGroupId, groupId);
  Initial();
  const auto titles = _groupDict->entries.get(groupId);
  if (!titles) {
    eng::error(fmt("[error] _groupDict not contain key: {0}", groupId));
    return nullptr;
  }
  // A rank state other than 0 leaves out the post titles, 0 leaves out the reward titles. A title
  // must also pass IsGetShowTitle: with get_show 1 it needs a title state below 2.
  const auto hidden = PlayerAvatar::Player()->alliance_rank_state != 0 ? alliance_territory_helper::PostTitleSet()
                                                                       : alliance_territory_helper::TitleRewardSet();
  return filtered(titles,
                  [&](const auto& row) { return !holds(hidden->items, row->id()) && IsGetShowTitle(row->id()); });
}

// ---- realms

Ref<realm> realm_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(realm_helper, GetConfig, id);
  constexpr int32_t kFirst = 10;
  // Id 0 without a row gives step 10 and logs nothing, while an id below 10 that has its own row
  // keeps it. From 10 up a missing row is logged.
  if (id < kFirst && !realm::table->ContainsKey(id)) return realm::table[kFirst];
  return realm::table.orLog(id, "realm.xml不包含配置项{0}");
}

// These three carry a fallback as their last argument. The two after them dereference the row
// directly, and switch to season columns under the same test, so material and condition belong to
// the same mode.
BY_ROW(realm_helper, GetRealmName, GetConfig, ExtensionUtil::ToLanguage(row->name()), "")
BY_ROW(realm_helper, GetIconSmall, GetConfig, row->icon_small(), 0)
BY_ROW(realm_helper, GetShowLevel, GetConfig, row->small_level(), 1)
BY_ID(realm_helper, GetMaterial,
      GameOfTheSeasonManager::IsInSeason() ? GetConfig(id)->season_material() : GetConfig(id)->material())
BY_ID(realm_helper, GetBaseCondition,
      GameOfTheSeasonManager::IsInSeason() ? GetConfig(id)->season_power_need() : GetConfig(id)->tower_level())

}  // namespace GameData
