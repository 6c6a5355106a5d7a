/*
 * Answers questions about bosses of single instances from their config rows: which monster stands
 * for a boss, its name, icon and drops, and which personal bosses the player gets to see. The
 * getters fetch the row first and then read through it, so those without a fallback fail when the
 * row is none. Where a row maps levels to monsters, the level of the world or of the player picks
 * one. The maps by instance and the list of main line bosses are built on first use and kept in
 * static fields, so go through the methods that fill them.
 */
#include "tables/boss/instanceBossHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/Console.h"
#include "features/dungeon/CopyData.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(personal_boss_helper, group_inst_boss_helper, chaos_battlefield_monster_helper, treasure_house_boss_helper,
         otherworldly_boss_helper, devil_boss_helper, myth_season_boss_helper, law_enforence_helper,
         mainline_boss_helper)

// ---- personal bosses

BY_ID(personal_boss_helper, GetBossConfig, personal_boss::table.orLog(id, "personal_boss.xml不包含{0}的配置项"))
BY_ID(personal_boss_helper, GetBossRareDrops, GetBossDrops(id))
BY_ID(personal_boss_helper, GetBossBaseDrops, GetBossConfig(id)->common_drop())
BY_ID(personal_boss_helper, GetBossIdByInstanceId, GetBossInfoDict()->entries.get(id))

void personal_boss_helper::Init() {
  SCRIPTED_STATIC(personal_boss_helper, Init);
  if (_instanceIdToBossId) return;
  // The map is filled as a local and stored last. If the walk through the table throws, the field
  // stays empty and the next call starts anew.
  const auto bosses = make<ById<int32_t>>();
  // Turns the table round: a row with id 7 and instance 5001 makes 5001 lead to 7.
  personal_boss::table.each([&](const auto& row) { bosses->entries.add(row->instance(), row->id()); });
  _instanceIdToBossId = bosses;
}

Ref<ById<int32_t>> personal_boss_helper::GetBossInfoDict() {
  SCRIPTED_STATIC(personal_boss_helper, GetBossInfoDict);
  // Has to run before the field is read, as GetBossIdByInstanceId uses the returned map without a
  // null check.
  Init();
  return _instanceIdToBossId;
}

bool personal_boss_helper::IsInLevelLimit(int32_t id) {
  SCRIPTED_STATIC(personal_boss_helper, IsInLevelLimit, id);
  const auto limit = instance_helper::GetLevelLimit(GetBossInstance(id));
  // The limit belongs to the instance. None leaves it open to everyone; otherwise the first entry
  // is the lowest level, and reaching it is enough: with 120, level 120 passes and 119 does not.
  return !limit || PlayerAvatar::Player()->level() >= (*limit)[0];
}

personal_boss_helper::Infos personal_boss_helper::GetShowBossList(const Infos& allList) {
  SCRIPTED_STATIC(personal_boss_helper, GetShowBossList, allList);
  const auto shown = make<List<Ref<PbBossInfo>>>();
  // No end is set until a locked boss turns up; the min in the loop condition keeps the index
  // inside the list in either case.
  size_t end = SIZE_MAX;
  for (size_t i = 0; i < std::min(end, allList->size()); i++) {
    const Ref<PbBossInfo> boss = (*allList)[i];
    shown->items.push_back(boss);
    // Rounds up to an even end that lies at least one past the locked boss. Locked at index 2
    // gives 4, so index 3 still follows; locked at 3 gives 6, so 4 and 5 follow. The bosses after
    // it are tested too, and the min stops them from moving the end out: with 1 and 3 locked it
    // stays 4.
    if (!IsInLevelLimit(int32_t(boss->boss_id))) end = std::min(end, i + 2 + i % 2);
  }
  return shown;
}

// ---- by the level of the world

BY_ID(group_inst_boss_helper, GetBossConfig, group_inst_boss::table.orLog(id, "group_inst_boss.xml不包含{0}的配置项"))
BY_ID(group_inst_boss_helper, GetMonsterId, monsterAtCrossLevel(*GetBossConfig(id)->monster_id()))

BY_ID(chaos_battlefield_monster_helper, GetBossConfig, chaos_battlefield_monster::table[id])
BY_ID(chaos_battlefield_monster_helper, GetMonsterId, monsterAtCrossLevel(*GetBossConfig(id)->monster_id()))

BY_ID(devil_boss_helper, GetBossConfig, devil_boss::table[id])
BY_ID(devil_boss_helper, GetMonsterId, monsterAtCrossLevel(*GetBossConfig(id)->monster_id()))
BY_ID(devil_boss_helper, GetBossName, monster_helper::GetMonsterName(GetMonsterId(id)))
BY_ID(devil_boss_helper, GetBossLevel, monster_helper::GetMonsterLevel(GetMonsterId(id), 0))

Vec3 devil_boss_helper::GetBossPos(int32_t id) {
  SCRIPTED_STATIC(devil_boss_helper, GetBossPos, id);
  eng::error("恶魔入侵副本的boss位置不在devil_boss_helper中处理");
  return {};
}

// Between two levels it is the monster of the upper one, outside them all the last one; 0 without any.
static int32_t monsterAboveCrossLevel(const IntIntDictionary& monsters) {
  if (monsters.Count() == 0) return 0;
  const int32_t level = ofPlayer<CopyData>()->cross_world_level();
  int32_t chosen = 0;
  bool reachedPrevious = false;
  // Relies on the dictionary yielding its keys in rising order. With keys 100, 200 and 300, level
  // 150 reaches 100 and stops at 200, taking the monster of 200. Level 200 counts as having
  // reached 200, so it takes that of 300.
  for (const auto& [upTo, monster] : monsters) {
    // Set before the test, so that a break keeps the current monster and a walk to the end leaves
    // the last one.
    chosen = monster;
    if (reachedPrevious && level < upTo) break;
    reachedPrevious = upTo <= level;
  }
  return chosen;
}

// In both families below, monster_type is the id of a text, which ToLanguage turns into the title.
BY_ID(treasure_house_boss_helper, GetBossConfig,
      treasure_house_boss::table.orLog(id, "treasure_house_boss.xml不包含{0}的配置项"))
BY_ID(treasure_house_boss_helper, GetMonsterId, monsterAboveCrossLevel(*GetBossConfig(id)->monster_id()))
BY_ID(treasure_house_boss_helper, GetBossTitle, ExtensionUtil::ToLanguage(GetBossConfig(id)->monster_type()))

BY_ID(otherworldly_boss_helper, GetBossConfig,
      otherworldly_boss::table.orLog(id, "otherworldly_boss.xml不包含{0}的配置项"))
BY_ID(otherworldly_boss_helper, GetMonsterId, monsterAboveCrossLevel(*GetBossConfig(id)->monster_id()))
BY_ID(otherworldly_boss_helper, GetBossTitle, ExtensionUtil::ToLanguage(GetBossConfig(id)->monster_type()))

// ---- by the level of the player

static int32_t lastBelowPlayerLevel(const IntIntDictionary& byLevel) {
  int32_t chosen = 0;
  // There is no break, so the last match in the dictionary's order wins, and the keys must rise.
  // The comparison is strict: with keys 1, 100 and 200, level 200 still gets the value of 100, and
  // 201 that of 200. A level at or below the first key gets 0.
  for (const auto& [level, value] : byLevel)
    if (level < PlayerAvatar::Player()->level()) chosen = value;
  return chosen;
}

BY_ID(myth_season_boss_helper, GetBossConfig,
      season_myth_boss::table.orPrint(id, "season_myth_boss.xml不包含{0}的配置项"))
BY_ROW(myth_season_boss_helper, GetMonsterId, GetBossConfig, lastBelowPlayerLevel(*row->monster_id()), 0)
BY_ROW(myth_season_boss_helper, GetRecommendForce, GetBossConfig, lastBelowPlayerLevel(*row->recommend_combat()), 0)

// ---- the guard

void law_enforence_helper::Initial() {
  SCRIPTED_STATIC(law_enforence_helper, Initial);
  if (CfgDict) return;
  const auto guards = make<ById<Ref<law_enforence>>>();
  // Keyed by the instance column and not by the row's own id.
  law_enforence::table.each([&](const auto& row) { addFirst(*guards, row->instance(), row); });
  CfgDict = guards;
}

static Ref<law_enforence> guardOf(int32_t instId) {
  // Creates the map before the first lookup. An instance without a guard gives none here and no
  // message, which lets GetAngle answer 0 quietly while GetConfig logs.
  law_enforence_helper::Initial();
  return law_enforence_helper::CfgDict->entries.get(instId);
}

Ref<law_enforence> law_enforence_helper::GetConfig(int32_t instId) {
  SCRIPTED_STATIC(law_enforence_helper, GetConfig, instId);
  const auto row = guardOf(instId);
  if (!row) LoggerHelper::Error(fmt("law_enforence.xml不包含{0}的配置项", instId));
  return row;
}

// The id in these getters is an instance id.
BY_ID(law_enforence_helper, GetIcon, GetConfig(id)->icon())
BY_ID(law_enforence_helper, GetName, ExtensionUtil::ToLanguage(GetConfig(id)->name()))
BY_ID(law_enforence_helper, GetNumLimitByInstId, GetConfig(id)->num_limit())
BY_ID(law_enforence_helper, GetRewardShowArr, GetConfig(id)->reward_show())
BY_ID(law_enforence_helper, GetMonsterDict, GetConfig(id)->monster_id())
BY_ROW(law_enforence_helper, GetAngle, guardOf, row->anger_energy(), 0)

// ---- the main line

BY_ID(mainline_boss_helper, GetBossConfig, mainline_boss::table.orLog(id, "mainline_boss.xml不包含{0}的配置项"))
BY_ROW(mainline_boss_helper, GetBossName, GetBossConfig, monster_helper::GetMonsterName(row->monster_id()), "")
BY_ID(mainline_boss_helper, GetBossHeadIcon, monster_helper::GetMonsterHeadIcon(GetBossConfig(id)->monster_id()))

void mainline_boss_helper::InitData() {
  SCRIPTED_STATIC(mainline_boss_helper, InitData);
  _bossCfgList = mainline_boss::table.all();
  // Fills the maximum along with the list, so whichever of GetBossList and MaxBossId comes first
  // prepares both.
  for (const auto& row : *_bossCfgList) _maxBossId = std::max(_maxBossId, row->id());
}

RowList<mainline_boss> mainline_boss_helper::GetBossList() {
  SCRIPTED_STATIC(mainline_boss_helper, GetBossList);
  if (!_bossCfgList) InitData();
  return _bossCfgList;
}

int32_t mainline_boss_helper::MaxBossId() {
  STATIC_GETTER(mainline_boss_helper, MaxBossId);
  // 0 stands for not yet computed, so boss ids have to be positive. Ids 3, 9 and 5 give 9; without
  // rows the result stays 0 and InitData runs at every call.
  if (_maxBossId == 0) InitData();
  return _maxBossId;
}

}  // namespace GameData
