/*
 * Answers questions about single instances: their cells, the difficulty of monsters and rewards,
 * the field that suits the player's level, and the refresh points of a field. Many getters take
 * one row and give a fallback value when there is none. Rows grouped by type and the sorted
 * refresh points are built on first use and then shared by later calls, while levels of the
 * player, world and guild are read anew. A recommendation runs from GetMaxLevelOpenField through
 * GetRecommendRefreshPoint to the world vector of the chosen point.
 */
#include "tables/instance/instance_helper.h"

#include "core/GameOfTheSeasonManager.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/Console.h"
#include "features/dungeon/CopyData.h"
#include "features/guild/GuildDataManager.h"
#include "kernel/sort.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/map_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace GameData {

// Of the short getters below, GetName, GetTeamType and GetTeamTypeInt expect an id that exists;
// the BY_ROW ones have a fallback. GetDailyTimes turns 0 into INT32_MAX, so callers can compare
// entries with it and need no special case for no limit. GetTimeLeft takes time_lose only when
// time_win is 0: 0 and 90000 give 90000.
DESCRIBE(instance_helper)

BY_ID(instance_helper, GetInstanceCfg, instance::table[id])
BY_ID(instance_helper, GetInstanceSeasonCfg, inst_season::table.orPrint(id, "inst_season.xml 找不到id:{0}"))
BY_ID(instance_helper, GetName, GetInstanceCfg(id)->inst_name())
BY_ID(instance_helper, GetTeamType, GetInstanceCfg(id)->team_type())
BY_ID(instance_helper, GetTeamTypeInt, GetInstanceCfg(id)->team_type())
BY_ID(instance_helper, GetChapterType, instance::table.orPrint(id, "GetChapterType:{0}")->type())
BY_ROW(instance_helper, GetInstName, GetInstanceCfg, TessikLanguageUtil::GetContent(row->inst_name()), "")
BY_ROW(instance_helper, GetInstanceName2, GetInstanceCfg, TessikLanguageUtil::GetContent(row->inst_name2()), "")
BY_ROW(instance_helper, GetInstanceTips, GetInstanceCfg, TessikLanguageUtil::GetContent(row->inst_tips()), "")
BY_ROW(instance_helper, GetMapIds, GetInstanceCfg, row->map_ids(), nullptr)
BY_ROW(instance_helper, GetFieldRefreshPointIdList, GetInstanceCfg, row->refresh_monster_point(), nullptr)
BY_ROW(instance_helper, GetReliveCdList, GetInstanceCfg, row->relive_cd(), nullptr)
BY_ROW(instance_helper, GetReliveCostList, GetInstanceCfg, row->relive_cost(), nullptr)
BY_ROW(instance_helper, GetCostLimit, GetInstanceCfg, row->cost(), nullptr)
BY_ROW(instance_helper, GetVipLimit, GetInstanceCfg, row->vip_limit(), nullptr)
BY_ROW(instance_helper, GetShowLevel, GetInstanceCfg, row->show_level(), make<List<int32_t>>())
BY_ROW(instance_helper, GetMonsterHpProject, GetInstanceCfg, row->monster_hp_protect(), make<List<int32_t>>())
BY_ROW(instance_helper, GetReliveNum, GetInstanceCfg, row->relive_num(), 0)
BY_ROW(instance_helper, GetTimeWin, GetInstanceCfg, row->time_win(), 0)
BY_ROW(instance_helper, GetTimeLose, GetInstanceCfg, row->time_lose(), 0)
BY_ROW(instance_helper, GetTimeLeft, GetInstanceCfg, row->time_win() != 0 ? row->time_win() : row->time_lose(), 0)
BY_ROW(instance_helper, GetNextInstId, GetInstanceCfg, row->next_inst(), 0)
BY_ROW(instance_helper, GetInstDesc, GetInstanceCfg, row->inst_desc(), 0)
BY_ROW(instance_helper, GetStartWait, GetInstanceCfg, row->start_wait(), 0)
BY_ROW(instance_helper, GetEndWait, GetInstanceCfg, row->end_wait(), 0)
BY_ROW(instance_helper, GetFastRevive, GetInstanceCfg, row->is_fastrevive(), 0)
BY_ROW(instance_helper, GetAutoMonsterValue, GetInstanceCfg, row->auto_monster_value(), 0)
BY_ROW(instance_helper, GetDailyTimes, GetInstanceCfg, row->daily_times() != 0 ? row->daily_times() : INT32_MAX,
       INT32_MAX)
BY_ROW(instance_helper, GetEndValue, GetInstanceCfg,
       row->end_ins()->values.empty() ? 0 : row->end_ins()->values.front(), 0)
BY_ID(instance_helper, GetCanFastRevive, holds({1, 3, 4}, GetFastRevive(id)))

int32_t instance_helper::GetTeamTypeByInstance(const Ref<instance>& ins) {
  SCRIPTED_STATIC(instance_helper, GetTeamTypeByInstance, ins);
  return ins->team_type();
}

int32_t instance_helper::GetTeamTypeByMapId(int32_t mapId) {
  SCRIPTED_STATIC(instance_helper, GetTeamTypeByMapId, mapId);
  // Goes from map to instance to row; a map whose instance has no row answers 0.
  const auto row = GetInstanceCfg(map_helper::GetInstanceIDByMapID(mapId));
  return row ? row->team_type() : 0;
}

// ---- by type

BY_ID(instance_helper, IsSeasonCrossManorChapterType,
      holds({ChapterType::SeasonCrossManorCamp, ChapterType::IISeasonCrossManorCamp,
             ChapterType::IISeasonCrossManorTreasure},
            id))

bool instance_helper::IsCrossManorInstance(int32_t id) {
  SCRIPTED_STATIC(instance_helper, IsCrossManorInstance, id);
  // The tests below compare types, not instance ids, so the id has to be turned into its type
  // first.
  const int32_t type = GetChapterType(id);
  return type == ChapterType::CrossManorBoss || type == ChapterType::CrossManorCamp ||
         IsSeasonCrossManorChapterType(type);
}

void instance_helper::InitInstTypeDict() {
  SCRIPTED_STATIC(instance_helper, InitInstTypeDict);
  // An empty dictionary counts as not built, so after a call that found no rows the next one tries
  // again.
  if (instTypeDict && instTypeDict->size() > 0) return;
  const auto byType = make<ById<Rows>>();
  instance::table.each([&](const Ref<instance>& row) {
    auto& rows = kept(byType->entries.getOrAdd(row->type())).entries;
    // The first row with an id stays; a later one with the same id is logged and dropped.
    if (rows.has(row->id()))
      LoggerHelper::Error(fmt("instance.xml id重复:{0}", row->id()));
    else
      rows.add(row->id(), row);
  });
  instTypeDict = byType;
}

instance_helper::Rows instance_helper::GetInstTypeDict(int32_t chapterType) {
  SCRIPTED_STATIC(instance_helper, GetInstTypeDict, chapterType);
  InitInstTypeDict();
  // A type without rows has no entry, so callers must be ready for a null result.
  return instTypeDict->entries.get(chapterType);
}

// ---- difficulty

namespace {
// The keys of level_adjust and reward_adjust. Of several, the last one that is known counts.
enum DifficultyFrom { kFixed = 1, kPlayerLevel, kRefreshPoint, kWorldLevel, kGuildLevel, kCrossWorldLevel };
// Limits only the top: 1200 becomes 999, lower levels stay as they are.
int32_t cappedDifficulty(int32_t level) { return std::min(level, 999); }
// Without a player the level found so far is kept, so a fixed value placed before the player's
// level serves as a fallback.
int32_t playerLevelOr(int32_t otherwise) {
  const auto player = PlayerAvatar::Player();
  return player ? player->level() : otherwise;
}
}  // namespace

BY_ID(instance_helper, GetFieldDifficulty, fieldcopy_refresh_monster_helper::GetDifficulty(id))

int32_t instance_helper::GetDifficulty(int32_t id, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(instance_helper, GetDifficulty, id, fieldcopy_refresh_id);
  const auto row = GetInstanceCfg(id);
  if (!row) return 0;
  int32_t level = 0;
  // Each known key overwrites level. With the keys 1 and 2 in that order and the value 40 for 1,
  // the result is 40 without a player and otherwise comes from the player's level. The keys for
  // guild and cross world level change nothing here.
  for (const auto& [from, value] : *row->level_adjust()) {
    switch (from) {
      case kFixed: level = value; break;
      case kPlayerLevel:
        // The limit belongs to the type of the instance: a player of level 120 under a limit of
        // 100 gives 100. A type without a limit gets INT32_MAX and so keeps the player's level.
        level = std::min(playerLevelOr(level),
                         global_params_helper::GetClientLevelLimitDic()->entries.get(row->type(), INT32_MAX));
        break;
      // An unknown point gives 0, which also replaces a level set by an earlier entry.
      case kRefreshPoint: level = GetFieldDifficulty(fieldcopy_refresh_id); break;
      case kWorldLevel: level = cappedDifficulty(ofPlayer<CopyData>()->world_level); break;
    }
  }
  return level;
}

int32_t instance_helper::GetRewardDifficulty(int32_t id, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(instance_helper, GetRewardDifficulty, id, fieldcopy_refresh_id);
  const auto row = GetInstanceCfg(id);
  if (!row) return 0;
  const PlayerDataManager* data = PlayerDataManager::Instance();
  int32_t level = 0;
  // Works like the loop in GetDifficulty, with two more sources. The player's level is cut at 999
  // here, not at the limit of the type, and the cross world level is taken uncut.
  for (const auto& [from, value] : *row->reward_adjust()) {
    switch (from) {
      case kFixed: level = value; break;
      case kPlayerLevel: level = cappedDifficulty(playerLevelOr(level)); break;
      case kRefreshPoint: level = GetFieldDifficulty(fieldcopy_refresh_id); break;
      case kWorldLevel: level = cappedDifficulty(data->CopyData->world_level); break;
      case kGuildLevel: level = cappedDifficulty(data->GuildData->allianceDifficultLevel); break;
      case kCrossWorldLevel: level = data->CopyData->cross_world_level(); break;
    }
  }
  return level;
}

// ---- fields

static int32_t lowestLevelOf(const Ref<instance>& row) {
  // An empty cell counts as level 1, which puts the field last in the sort below and opens it from
  // the start.
  return row->level_limit()->size() > 0 ? (*row->level_limit())[0] : 1;
}

void instance_helper::Init() {
  SCRIPTED_STATIC(instance_helper, Init);
  if (instanceTypeToInstanceIdListDic) return;
  const auto byType = make<Groups<Ref<instance>>>();
  instance::table.each([&](const Ref<instance>& row) {
    if (row->type() == ChapterType::Field) row->level_limit();  // a bad cell fails here, not in the sort
    groupOf(*byType, row->type()).push_back(row);
  });
  // Fields go from the highest lowest level down, so that GetMaxLevelOpenField can stop at the
  // first that fits. Fields with equal levels keep the order of the table.
  if (const auto fields = byType->entries.get(ChapterType::Field))
    sortStable(fields->items, [](const auto& a, const auto& b) { return lowestLevelOf(a) > lowestLevelOf(b); });
  instanceTypeToInstanceIdListDic = byType;
}

int32_t instance_helper::GetMaxLevelOpenField() {
  SCRIPTED_STATIC(instance_helper, GetMaxLevelOpenField);
  const int32_t level = PlayerAvatar::Player()->level();
  if (GameOfTheSeasonManager::IsInSeason()) {
    const auto fields = global_params_helper::GetSeasonGuaJiCfg();
    int32_t open = 0;
    // The last entry that fits wins, so the entries must come in ascending level: with 1, 50 and
    // 80 a player of level 60 gets the field of 50.
    for (const auto& [from, field] : *fields)
      if (from <= level) open = field;
    return open;
  }
  Init();
  const auto fields = orEmpty(instanceTypeToInstanceIdListDic->entries.get(ChapterType::Field));
  // Relies on the order made in Init: with lowest levels 80, 50 and 1, level 60 passes over the
  // first and takes the second. Only the lower end is tested.
  for (const auto& field : *fields)
    if (lowestLevelOf(field) <= level) return field->id();
  return 0;
}

instance_helper::Points instance_helper::GetRefreshMonsterList(int32_t id) {
  SCRIPTED_STATIC(instance_helper, GetRefreshMonsterList, id);
  // The list is shared between calls, and the searches for a point depend on its order, so callers
  // mustn't sort or change it.
  return kept(dic, id, [&] {
    const auto points = make<List<Ref<fieldcopy_refresh_monster>>>();
    const auto ids = orEmpty(GetFieldRefreshPointIdList(id));
    for (int32_t pointId : *ids)
      if (const auto point = fieldcopy_refresh_monster_helper::GetInstanceCfg(pointId)) points->items.push_back(point);
    sortStable(points->items, [](const auto& a, const auto& b) { return a->priority() < b->priority(); });
    return points;
  });
}

Vec3 instance_helper::GetRecommendRefreshPoint(int32_t id, int32_t level) {
  SCRIPTED_STATIC(instance_helper, GetRecommendRefreshPoint, id, level);
  const Points points = GetRefreshMonsterList(id);
  Ref<fieldcopy_refresh_monster> chosen;
  for (size_t i = 0; i < points->size(); i++) {
    chosen = (*points)[i];
    // If no point is hard enough, the last one stays chosen: difficulties 10, 20 and 30 give the
    // 20 for level 15 and the 30 for level 40. The walk follows priority, so the first match is
    // the easiest one only if difficulty rises with it.
    if (chosen->difficulty() >= level) break;
  }
  // Without points chosen is still null, and the result is the zero vector.
  return fieldcopy_refresh_monster_helper::GetVector3Position(chosen);
}

Vec3 instance_helper::GetNearestRefreshPoint(int32_t id, Vec3 source) {
  SCRIPTED_STATIC(instance_helper, GetNearestRefreshPoint, id, source);
  const Points points = GetRefreshMonsterList(id);
  Vec3 nearest;
  float least = std::numeric_limits<float>::max();
  for (size_t i = 0; i < points->size(); i++) {
    const Vec3 place = fieldcopy_refresh_monster_helper::GetVector3Position((*points)[i]);
    // Height is left out because each place carries the player's height, not its own. Of two
    // points equally far away the first in the list stays, as only a smaller distance replaces it.
    if (const float distance = (place - source).flat().length(); distance < least) {
      least = distance;
      nearest = place;
    }
  }
  return nearest;
}

void instance_helper::GetRecommendRefreshPointWithNoReturn(int32_t& id, Vec3& recommendPoint) {
  SCRIPTED_STATIC(instance_helper, GetRecommendRefreshPointWithNoReturn, id, recommendPoint);
  // The field must be known first, since the point is looked up in it.
  id = GetMaxLevelOpenField();
  recommendPoint = GetRecommendRefreshPoint(id, PlayerAvatar::Player()->level());
}

}  // namespace GameData
