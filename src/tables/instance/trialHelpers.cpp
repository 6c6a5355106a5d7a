/*
 * Answers what the game asks about tower floors, main-line bosses and artisan trials, from their
 * tables and, for bosses, from the player's level, main task and kills. The tower list, the
 * highest boss id, the trial instances and the floor list are worked out on first use and kept in
 * static fields. Functions that read such a field first call the one that fills it.
 */
#include "tables/instance/trialHelpers.h"

#include "engine/random.h"
#include "features/dungeon/CopyData.h"
#include "features/quest/TaskData.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(zhuxian_tower_helper, challenge_field_helper, artisan_trial_helper, artisan_trial_floor_helper)

// ---- the tower

BY_ID(zhuxian_tower_helper, GetCfgData, zhuxian_tower::table[id])

void zhuxian_tower_helper::Init() {
  SCRIPTED_STATIC(zhuxian_tower_helper, Init);
  // An id of 0 or less is no floor. A list that came out empty is filtered again on the next call.
  if (kept(towerList).size() == 0)
    towerList = filtered(zhuxian_tower::table.all(), [](const auto& row) { return row->id() > 0; });
}

RowList<zhuxian_tower> zhuxian_tower_helper::GetInstList(int32_t level) {
  SCRIPTED_STATIC(zhuxian_tower_helper, GetInstList, level);
  Init();
  return filtered(towerList, [&](const auto& row) { return row->id() <= level; });
}

// ---- challenges

static int32_t mainTaskOfPlayer() { return ofPlayer<TaskData>()->GetMainTaskId(1); }

// GetConfig throws on an id without a row, so the others compare with the highest id first and
// answer 0 or false beyond the last boss.
BY_ID(challenge_field_helper, GetConfig, challenge_field::table.orThrow(id, "配置表 challenge_field.xml 未包含项 {0}"))
BY_ID(challenge_field_helper, GetKillNeedNum, id <= GetMaxBossId() ? GetConfig(id)->kill_need() : 0)
BY_ID(challenge_field_helper, IsMeetTaskNeed,
      id <= GetMaxBossId() && isWithin(*GetConfig(id)->task_need(), mainTaskOfPlayer()))
BY_ID(challenge_field_helper, IsMeetMonsterKill,
      id <= GetMaxBossId() && ofPlayer<CopyData>()->kill_num() >= GetConfig(id)->kill_need())

int32_t challenge_field_helper::GetMaxBossId() {
  SCRIPTED_STATIC(challenge_field_helper, GetMaxBossId);
  // 0 means not yet worked out.
  if (_maxBossId == 0)
    for (int32_t id : *challenge_field::table->GetIndexList()) _maxBossId = std::max(_maxBossId, id);
  return _maxBossId;
}

// Each band of a known kind must hold, and one that hasn't exactly two numbers is skipped. With
// levels 10 to 20 under kind 1, a player of level 25 gets false; without bands the answer is true.
bool challenge_field_helper::CanShowChallenView(int32_t id) {
  SCRIPTED_STATIC(challenge_field_helper, CanShowChallenView, id);
  constexpr int32_t kLevels = 1, kTasks = 2;
  // Read straight from the table, since GetConfig would throw where a missing row should answer
  // false.
  const auto row = id != 0 && id <= GetMaxBossId() ? challenge_field::table[id] : nullptr;
  if (!row) return false;
  for (const auto& [kind, band] : *row->limit()) {
    if (band->size() != 2) continue;
    if (kind == kLevels && !isWithin(*band, PlayerAvatar::Player()->level())) return false;
    if (kind == kTasks && !isWithin(*band, mainTaskOfPlayer())) return false;
  }
  return true;
}

// After the last boss the first test already fails. With 4 won, both tests look at 5.
bool challenge_field_helper::CanStartRecordKill() {
  SCRIPTED_STATIC(challenge_field_helper, CanStartRecordKill);
  return CanShowChallenView(nextChallenge()) && IsMeetTaskNeed(nextChallenge());
}

int32_t challenge_field_helper::lastChallengeWon() { return int32_t(PlayerAvatar::Player()->main_boss_challege_id); }
int32_t challenge_field_helper::nextChallenge() { return int32_t(PlayerAvatar::Player()->main_boss_challege_id + 1); }

// ---- the artisan's trial

BY_ID(artisan_trial_helper, GetConfig, artisan_trial::table[id])

void artisan_trial_helper::InitInstance() {
  SCRIPTED_STATIC(artisan_trial_helper, InitInstance);
  if (instanceDic) return;
  const auto instances = make<Groups<int32_t>>();
  artisan_trial::table.each([&](const auto& row) { instances->entries.add(row->id(), row->inst_id()); });
  // Set last, so that an exception while reading leaves it empty and the next call starts again.
  instanceDic = instances;
}

int32_t artisan_trial_helper::GetRandomInstance(int32_t id) {
  SCRIPTED_STATIC(artisan_trial_helper, GetRandomInstance, id);
  InitInstance();
  const auto instances = orEmpty(instanceDic->entries.get(id));
  return instances->size() > 0 ? (*instances)[eng::range(0, int32_t(instances->size()))] : 0;
}

BY_ID(artisan_trial_floor_helper, GetConfig, artisan_trial_floor::table[id])
BY_ROW(artisan_trial_floor_helper, GetStartFloor, GetConfig, row->start_floor(), 0)
BY_ROW(artisan_trial_floor_helper, GetReward, GetConfig, row->reward(), 0)
BY_ROW(artisan_trial_floor_helper, GetMaxWeaves, GetConfig, row->monster_id()->Count(), 0)

RowList<artisan_trial_floor> artisan_trial_floor_helper::GetAllCfgs() {
  SCRIPTED_STATIC(artisan_trial_floor_helper, GetAllCfgs);
  if (_allcfgs) return _allcfgs;
  const auto floors = artisan_trial_floor::table.all();
  for (const auto& row : *floors) _max_floor_num = std::max(_max_floor_num, row->id());
  _allcfgs = floors;
  return floors;
}

int32_t artisan_trial_floor_helper::GetMaxFloor() {
  SCRIPTED_STATIC(artisan_trial_floor_helper, GetMaxFloor);
  // Called for its side effect: without that walk the start value -1 would come back.
  GetAllCfgs();
  return _max_floor_num;
}

// The first entry whose seconds are not below `time` wins. With 30:3 and 60:2, a time of 40 skips
// 30 and gives floor 2 and leaveTime 20; a time of 70 finds nothing and both stay 0.
void artisan_trial_floor_helper::GetFloorNext(int32_t id, int32_t time, int32_t& floor, int32_t& leaveTime) {
  SCRIPTED_STATIC(artisan_trial_floor_helper, GetFloorNext, id, time, floor, leaveTime);
  floor = leaveTime = id == 0 ? -1 : 0;
  const auto row = id == 0 ? nullptr : GetConfig(id);
  if (!row) return;
  for (const auto& [seconds, gain] : *row->floor_next()) {
    if (seconds < time) continue;
    floor = gain;
    // Taken in 64 bits because a far negative time would overflow 32. A difference too big for the
    // cast turns negative, and max makes it 0.
    leaveTime = std::max(int32_t(int64_t(seconds) - time), 0);
    return;
  }
}

}  // namespace GameData
