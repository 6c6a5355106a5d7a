/*
 * Answers questions about a single daily, such as whether its level is reached or its goal is met,
 * and carries out its follow button. ClickFollowBtn first turns away characters without a guild
 * from guild dailies, then tries the dailies that lead to a task or a field, and only then looks
 * for the function of the row. The checks on days and the lists of notices are built on the same
 * rows and use IsReachOpenLevel from here.
 */
#include "tables/activity/daily_helper.h"

#include "common/TessikUtils.h"
#include "core/public_config.h"
#include "core/texts/TessikLanguageUtil.h"
#include "events/DailyActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/daily/DailyActivityData.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/quest/TaskManager.h"
#include "tables/activity/activityHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(daily_helper, daily_reward_helper, daily_vitality_level_helper)

BY_ID(daily_reward_helper, GetCfgData, daily_reward::table[id])
BY_ID(daily_vitality_level_helper, GetCfgData, daily_vitality_level::table[id])
BY_ID(daily_helper, GetCfgData, daily::table[id])
BY_ROW(daily_helper, GetBaceChance, GetCfgData, row->base_chance(), 0)

std::string daily_helper::GetName(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetName, data);
  return TessikLanguageUtil::GetContent(data->name());
}

// ---- progress

static bool hasLevelFor(const daily& row) { return PlayerAvatar::Player()->level() >= row.open_level(); }
static bool isDoneAfter(const daily& row, int32_t times) {
  // With 3 in base_chance, 2 times are too few and 3 are enough. The first test keeps a row with 0
  // from being finished before anything was done.
  return row.base_chance() >= 1 && times >= row.base_chance();
}

bool daily_helper::IsReachOpenLevel(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsReachOpenLevel, data);
  return hasLevelFor(*data);
}
// Gives the same answer as IsReachOpenLevel; both rest on hasLevelFor, so a change there reaches
// both.
bool daily_helper::IsAchieveOpenLevel(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsAchieveOpenLevel, data);
  return hasLevelFor(*data);
}
bool daily_helper::IsFinishActivity(const Row& data, int32_t process) {
  SCRIPTED_STATIC(daily_helper, IsFinishActivity, data, process);
  return isDoneAfter(*data, process);
}
// The same test as IsFinishActivity, through isDoneAfter; `process` is the number of times done.
bool daily_helper::IsFinishDailyTask(const Row& data, int32_t process) {
  SCRIPTED_STATIC(daily_helper, IsFinishDailyTask, data, process);
  return isDoneAfter(*data, process);
}
bool daily_helper::IsFullVitality(const Row& data, int32_t curVitality) {
  SCRIPTED_STATIC(daily_helper, IsFullVitality, data, curVitality);
  // With 5 times at 10 each, vitality is full from 50 on. The product is taken in 64 bits so that
  // two large columns can't overflow. A character below the open level counts as full whatever its
  // vitality.
  return curVitality >= int64_t(data->base_chance()) * data->activie_reward() || !IsReachOpenLevel(data);
}

// ---- the follow button

static void followOrAskForTask(int32_t type) {
  const auto tasks = ofPlayer<TaskData>()->GetTaskInfoByTaskType(type);
  // Without a task of this type the click only asks for one; nothing is followed until a later
  // click finds it.
  if (!tasks || tasks->size() == 0) return TaskManager::Instance()->TaskReceiveReq(type);
  TaskManager::Instance()->TaskFollow((*tasks)[0]->taskData);
}

static void goToRecommendedField() {
  int32_t field = 0;
  Vec3 place;
  // Both arguments are filled in by the call, which returns nothing.
  instance_helper::GetRecommendRefreshPointWithNoReturn(field, place);
  MissionManager::Instance()->GotoPosition(field, place, false);
}

// The dailies of the money tasks, of the guild tasks and of fighting while away lead to no function.
static bool followTaskOrField(const daily& row) {
  // These ids come from the player's data rather than from the table, so they are read at each
  // click.
  const DailyActivityData& dailies = *ofPlayer<DailyActivityData>();
  if (row.id() == dailies.monyeRewardDailyId)
    followOrAskForTask(TaskType::Bounty);
  else if (row.id() == dailies.allianceDailyId)
    followOrAskForTask(TaskType::Alliance);
  else if (row.id() == dailies.hangupDailyId)
    goToRecommendedField();
  else
    return false;
  // Reached only when one of the three dailies matched. For the others the panel gets no event
  // from here, and false sends the caller on to the function of the row.
  EventDispatcher::TriggerEvent(DailyActivityEvents::CLOSE_DAILY_PANEL);
  return true;
}

void daily_helper::ClickFollowBtn(const Row& data) {
  SCRIPTED_STATIC(daily_helper, ClickFollowBtn, data);
  constexpr int32_t kJoinGuildFirst = 53734;
  // This must come before the tasks are tried, or a character without a guild would ask for a
  // guild task.
  if (data->is_alliance() == 1 && PlayerAvatar::Player()->alliance_state == 0)
    return TessikUtils::FloatTips(kJoinGuildFirst);
  if (followTaskOrField(*data)) return;
  const auto func = function_helper::GetFunction(data->fid());
  // A daily whose fid names no function does nothing when clicked.
  if (!func) return;
  // These activities are started through DoActivity and skip the navigation below.
  if (IsFestivalTreasure(func)) return Function::DoActivity(func->id(), false);
  // Navigate gets a list of its own, so changes to it can't reach the one from GetFunctionArgs. A
  // function without arguments gives an empty list.
  function_helper::Navigate(func, make<List<std::string>>(orEmpty(function_helper::GetFunctionArgs(func))->items));
}

// Besides the treasure festival, homeland defense counts as well.
bool daily_helper::IsFestivalTreasure(const Ref<function>& func) {
  SCRIPTED_STATIC(daily_helper, IsFestivalTreasure, func);
  // Tested first because GetActivityConfig would log an id that has no row, and 0 merely means
  // that the function has no activity.
  if (func->activities_id() <= 0) return false;
  const auto activity = activities_function_helper::GetActivityConfig(func->activities_id());
  return activity &&
         holds({public_config::ACTIVITY_TYPE_FESTIVAL_TREASURE, public_config::ACTIVITY_TYPE_HOMELAND_DEFENSE},
               activity->activities_type());
}

}  // namespace GameData
