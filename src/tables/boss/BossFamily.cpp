/*
 * Answers questions about bosses out of their table rows: name, level, place, drops, floors and
 * needed force. The public operations of the templates first go through SCRIPTED_STATIC or
 * STATIC_GETTER under the helper's own name, then read the row from Helper::GetBossConfig or ask
 * monster_helper about the boss's monster. The floor families share one Floors record for each
 * helper, which InitData fills and floors() hands out, so the maps are built before they are read.
 * As the templates are defined here and not in the header, the instantiations at the end provide
 * them to other sources.
 */
#include "tables/boss/BossFamily.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "engine/Engine.h"
#include "features/dungeon/CopyData.h"
#include "script/ScriptTable.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/boss/territoryBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

// The loop runs to the end and lets later entries overwrite earlier ones, so it counts on rising
// levels. With {100: 7, 200: 8, 300: 9}, level 250 gives 8, level 300 gives 9, and level 50
// reaches nothing and so gives the last, 9.
int32_t monsterAtCrossLevel(const IntIntDictionary& monsters) {
  const int32_t level = ofPlayer<CopyData>()->cross_world_level();
  std::optional<int32_t> reached, last;
  for (const auto& [from, monster] : monsters) {
    if (from <= level) reached = monster;
    last = monster;
  }
  // This must come before value_or, which evaluates *last even when a level was reached.
  if (!last) throw IndexError("the boss has no monster");
  return reached.value_or(*last);
}

// The rewards are gathered in a map by item id, which is why an item comes up once; the amounts
// are dropped. It needs a player, whose vocation is read at the time of the call.
Ref<List<int32_t>> itemsOfReward(int32_t rewardId) {
  const auto counts = make<ById<int32_t>>();
  item_reward_helper::GetItemRewards4(rewardId, counts, PlayerAvatar::Player()->vocation, nullptr);
  return keysOf(*counts);
}

// ---- all bosses

template<class Helper> std::string BossFamily<Helper>::GetBossName(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossName, bossId);
  // The flag is read through Helper, so a helper's own constant hides the false of the family.
  // Without the early return an unknown id would go on to GetMonsterId.
  if (Helper::kUnknownIsNameless && !Helper::GetBossConfig(bossId)) return "";
  return monster_helper::GetMonsterName(Helper::GetMonsterId(bossId));
}

template<class Helper> int32_t BossFamily<Helper>::GetBossLevel(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossLevel, bossId);
  return monster_helper::GetMonsterLevel(Helper::GetMonsterId(bossId), 0);
}

template<class Helper> Vec3 BossFamily<Helper>::GetBossPos(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossPos, bossId);
  const auto row = Helper::GetBossConfig(bossId);
  // A list with fewer than two numbers counts as no position. The table holds hundredths, and its
  // second number is z, not height: {1250, -300} becomes (12.5, 0, -3).
  if (!row || row->boss_position()->size() < 2) return {};
  const List<int32_t>& cm = *row->boss_position();
  return {float(cm[0]) * 0.01f, 0, float(cm[1]) * 0.01f};
}

// ---- with one monster

template<class Helper> int32_t OneMonsterBosses<Helper>::GetMonsterId(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetMonsterId, bossId);
  return Helper::GetBossConfig(bossId)->monster_id();
}

template<class Helper> int32_t OneMonsterBosses<Helper>::GetBossInstance(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossInstance, bossId);
  const auto row = Helper::GetBossConfig(bossId);
  // Chosen at compile time for each helper: a row type with a mission_id column uses it, and any
  // other must have an instance column. The branch not taken is not compiled, so the missing
  // column does no harm.
  if constexpr (requires { row->mission_id(); })
    return row->mission_id();
  else
    return row->instance();
}

template<class Helper> int32_t OneMonsterBosses<Helper>::GetBossHeadIcon(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossHeadIcon, bossId);
  // Without Helper:: in front this is the family's own GetMonsterId, even if the helper declares
  // another one. BossFamily asks Helper::GetMonsterId instead.
  return monster_helper::GetMonsterHeadIcon(GetMonsterId(bossId));
}

template<class Helper> int32_t OneMonsterBosses<Helper>::GetBossBodyIcon(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossBodyIcon, bossId);
  return monster_helper::GetMonsterBodyIcon(GetMonsterId(bossId));
}

template<class Helper> Ref<ById<float>> OneMonsterBosses<Helper>::GetBossAttrDict(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossAttrDict, bossId);
  return monster_helper::GetMonsterAttrValuesDic(GetMonsterId(bossId), 0);
}

template<class Helper> Ref<List<int32_t>> OneMonsterBosses<Helper>::GetBossDrops(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossDrops, bossId);
  // The rare_drop column holds a reward id, not items, so it has to be unfolded for the player.
  return itemsOfReward(Helper::GetBossConfig(bossId)->rare_drop());
}

// ---- of territories

template<class Helper> int32_t TerritoryBosses<Helper>::GetWorldBossHeadIcon(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetWorldBossHeadIcon, bossId);
  // Goes through Helper, so a GetBossHeadIcon that the helper declares itself is the one that
  // answers.
  return Helper::GetBossHeadIcon(bossId);
}

template<class Helper> std::string TerritoryBosses<Helper>::GetBossTitle(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossTitle, bossId);
  return ExtensionUtil::ToLanguage(Helper::GetBossConfig(bossId)->title());
}

template<class Helper> float TerritoryBosses<Helper>::GetBossScale(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetBossScale, bossId);
  return Helper::GetBossConfig(bossId)->scale();
}

// ---- on floors

template<class Helper, class Row> struct FloorBosses<Helper, Row>::Floors {
  Ref<ById<int32_t>> floorOf, instanceOf;  // none until they are built
  // Stays 0 when no row counts, which makes MaxFloor 0 as well.
  int32_t highest = 0;
  // The season state the maps were built for; InitData compares it with the present one.
  bool forSeason = false;
};

template<class Row> static int32_t floorOfBoss(const Row& row) { return row.boss_floor(); }
// For myth_boss this plain function wins over the template above, because that row names its
// column floor and not boss_floor.
static int32_t floorOfBoss(const myth_boss& row) { return row.floor(); }

// In a season the rows with is_season 1 count, outside it those with 0; a row with another value
// counts in neither. The constexpr test spares row types without that column.
template<class Helper, class Row> bool FloorBosses<Helper, Row>::counts(const Row& row) {
  if constexpr (Helper::kBySeason)
    return row.is_season() == (GameOfTheSeasonManager::IsInSeason() ? 1 : 0);
  else
    return true;
}

template<class Helper, class Row> void FloorBosses<Helper, Row>::InitData() {
  SCRIPTED_STATIC(Helper, InitData);
  const bool forSeason = Helper::kBySeason && GameOfTheSeasonManager::IsInSeason();
  // Builds again only when there are no maps yet or the season state has changed. For helpers with
  // kBySeason false the state stays false, so one build is enough.
  if (const Floors& known = eng::single<Floors>(); known.floorOf && known.forSeason == forSeason) return;
  Floors found{make<ById<int32_t>>(), make<ById<int32_t>>(), 0, forSeason};
  Row::table.each([&](const Ref<Row>& row) {
    if (!counts(*row)) return;
    const int32_t floor = floorOfBoss(*row), instance = row->instance();
    // The two maps need not mirror each other. Rows (instance 10, floor 1) and (instance 20, floor
    // 1) give floorOf {10: 1, 20: 1} but instanceOf {1: 10}.
    addFirst(*found.floorOf, instance, floor);
    addFirst(*found.instanceOf, floor, instance);
    found.highest = std::max(found.highest, floor);
  });
  // The record is replaced in one go after the loop. Maps handed out earlier stay as they were,
  // and an exception while reading rows leaves the old record in place.
  eng::single<Floors>() = found;
}

template<class Helper, class Row> auto FloorBosses<Helper, Row>::floors() -> const Floors& {
  // Called on each access and not just once, so that a change of season is noticed.
  InitData();
  return eng::single<Floors>();
}

template<class Helper, class Row> RowList<Row> FloorBosses<Helper, Row>::BossList() {
  STATIC_GETTER(Helper, BossList);
  // A type local to this function gives each helper a list of its own in eng::single. The list is
  // not filtered by season, so whoever walks it has to ask counts().
  struct All {
    RowList<Row> rows;
  };
  RowList<Row>& rows = eng::single<All>().rows;
  if (!rows) rows = Row::table.all();
  return rows;
}

template<class Helper, class Row> int32_t FloorBosses<Helper, Row>::MaxFloor() {
  STATIC_GETTER(Helper, MaxFloor);
  return floors().highest;
}

// Hands out the shared map itself and not a copy, so a caller that changed it would change later
// lookups too.
template<class Helper, class Row> Ref<ById<int32_t>> FloorBosses<Helper, Row>::instToFloor() {
  STATIC_GETTER(Helper, instToFloor);
  return floors().floorOf;
}

template<class Helper, class Row> Ref<ById<int32_t>> FloorBosses<Helper, Row>::floorToInst() {
  STATIC_GETTER(Helper, floorToInst);
  return floors().instanceOf;
}

template<class Helper, class Row> Ref<ById<int32_t>> FloorBosses<Helper, Row>::GetinstFloorDict() {
  SCRIPTED_STATIC(Helper, GetinstFloorDict);
  return instToFloor();
}

template<class Helper, class Row> int32_t FloorBosses<Helper, Row>::GetInstanceIdByFloor(int32_t floor) {
  SCRIPTED_STATIC(Helper, GetInstanceIdByFloor, floor);
  return floorToInst()->entries.get(floor, -1);
}

template<class Helper, class Row> int32_t FloorBosses<Helper, Row>::GetFloorByInstanceId(int32_t instId) {
  SCRIPTED_STATIC(Helper, GetFloorByInstanceId, instId);
  return instToFloor()->entries.get(instId, -1);
}

// With floors 1 to 5 and a level that admits 1 to 3 the answer is 4; if it admits 5, the answer
// stays 5. If it admits none the answer is 1, and without any floors it is 0.
template<class Helper, class Row> int32_t FloorBosses<Helper, Row>::GetCanReachFloor() {
  SCRIPTED_STATIC(Helper, GetCanReachFloor);
  // Holding the reference keeps this map alive even if InitData replaces the record during the
  // loop.
  const auto instances = floorToInst();
  int32_t best = 0;
  for (auto [floor, instance] : *instances)  // copies: scripts may change the map meanwhile
    if (instance_helper::admitsLevel(instance, PlayerAvatar::Player()->level())) best = std::max(best, floor);
  return best < MaxFloor() ? best + 1 : MaxFloor();
}

template<class Helper, class Row> Ref<List<int32_t>> FloorBosses<Helper, Row>::GetSingleBossIdList() {
  SCRIPTED_STATIC(Helper, GetSingleBossIdList);
  // The order matters: the instance must have a row before its team type is asked for.
  const auto alone = filtered(BossList(), [](const Ref<Row>& row) {
    return counts(*row) && instance_helper::GetInstanceCfg(row->instance()) &&
           instance_helper::GetTeamTypeInt(row->instance()) == InstanceTeamType::SinglePlayer;
  });
  const auto ids = make<List<int32_t>>();
  for (const auto& row : *alone) ids->items.push_back(row->id());
  return ids;
}

template<class Helper, class Row> std::string FloorBosses<Helper, Row>::GetRecommendForce(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetRecommendForce, bossId);
  constexpr int32_t kTooWeak = 17794, kStrongEnough = 17791;
  const int64_t needed = GetRecommendForceValNew(bossId);
  // Just enough is enough: with 5000 needed, 4999 picks the first text and 5000 the second. Both
  // texts get the needed force as their argument. The cast expects that force not to be negative.
  return ExtensionUtil::ToLanguage(playersFightForce() < uint64_t(needed) ? kTooWeak : kStrongEnough, needed);
}

template<class Helper, class Row> int32_t FloorBosses<Helper, Row>::GetRecommendForceVal(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetRecommendForceVal, bossId);
  return Helper::GetBossConfig(bossId)->recommend_combat();
}

template<class Helper, class Row> int64_t FloorBosses<Helper, Row>::GetRecommendForceValNew(int32_t bossId) {
  SCRIPTED_STATIC(Helper, GetRecommendForceValNew, bossId);
  return Helper::GetBossConfig(bossId)->recommend_combat_new();
}

// ---- the helpers, each with its family and the ones below it

template class BossFamily<group_inst_boss_helper>;
template class BossFamily<myth_season_boss_helper>;
template class BossFamily<treasure_house_boss_helper>;
template class BossFamily<otherworldly_boss_helper>;
template class BossFamily<chaos_battlefield_monster_helper>;

// Instantiating a derived template does not instantiate the members of its bases, so every level
// of the family is listed. A new helper needs a line for each level it derives from, and
// FloorBosses also takes the row type.
template class BossFamily<personal_boss_helper>;
template class OneMonsterBosses<personal_boss_helper>;

template class BossFamily<lingdi_boss_helper>;
template class OneMonsterBosses<lingdi_boss_helper>;
template class TerritoryBosses<lingdi_boss_helper>;

template class BossFamily<cross_lingdi_boss_helper>;
template class OneMonsterBosses<cross_lingdi_boss_helper>;
template class TerritoryBosses<cross_lingdi_boss_helper>;

template class BossFamily<cross_territory_season_boss_helper>;
template class OneMonsterBosses<cross_territory_season_boss_helper>;
template class TerritoryBosses<cross_territory_season_boss_helper>;

template class BossFamily<world_boss_helper>;
template class OneMonsterBosses<world_boss_helper>;
template class FloorBosses<world_boss_helper, world_boss>;

template class BossFamily<home_boss_helper>;
template class OneMonsterBosses<home_boss_helper>;
template class FloorBosses<home_boss_helper, home_boss>;

template class BossFamily<ancient_boss_helper>;
template class OneMonsterBosses<ancient_boss_helper>;
template class FloorBosses<ancient_boss_helper, ancient_boss>;

template class BossFamily<ghostdom_boss_helper>;
template class OneMonsterBosses<ghostdom_boss_helper>;
template class FloorBosses<ghostdom_boss_helper, ghostdom_boss>;

template class BossFamily<myth_boss_helper>;
template class OneMonsterBosses<myth_boss_helper>;
template class FloorBosses<myth_boss_helper, myth_boss>;

}  // namespace GameData
