/*
 * Turns one task, made up of its table row and the server's last state of it, into the texts that
 * the views show. The type of the task picks the path: GetTaskName and GetMainUIDesc switch on it
 * and hand over to the method for that kind, which puts the target below the name where the
 * tracker needs both. No text is kept, so each call reads taskData and taskItem afresh, and both
 * must be set before.
 */
#include "features/quest/TaskInfoData.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "features/daily/DailyActivityData.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/instance/taskHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::task_data_helper;

DESCRIBE(TaskInfoData)

int32_t TaskInfoData::id() const { return taskData->id(); }
int32_t TaskInfoData::type() const { return taskData->task_type(); }

int32_t TaskInfoData::ringsADay() const {
  // Any type but Alliance gets the bounty figure, so the result has a meaning only for those two
  // kinds.
  const DailyActivityData& dailies = *ofPlayer<DailyActivityData>();
  return GameData::daily_helper::GetBaceChance(type() == TaskType::Alliance ? dailies.allianceDailyId
                                                                            : dailies.monyeRewardDailyId);
}

bool TaskInfoData::IsFinish() const {
  SCRIPTED(IsFinish);
  // Goes by the status alone; the counts in process are not compared here.
  return taskItem->status == public_config::TASK_STATUS_ACCOMPLISH;
}

// ---- names

std::string TaskInfoData::GetTaskName() const {
  SCRIPTED(GetTaskName);
  switch (type()) {
    case TaskType::Main:
    case TaskType::Vocation: return ExtensionUtil::ToLanguage(taskData->task_name());
    case TaskType::Bounty: return GetMoneyRewardTaskName();
    case TaskType::Alliance: return GetAllianceTaskName();
  }
  // A type outside the four cases gives an empty name.
  return "";
}

std::string TaskInfoData::GetMoneyRewardTaskName() const {
  SCRIPTED(GetMoneyRewardTaskName);
  return ExtensionUtil::ToLanguage(taskData->task_name(), taskItem->circle_num, ringsADay());
}

std::string TaskInfoData::GetAllianceTaskName() const {
  SCRIPTED(GetAllianceTaskName);
  constexpr uint32_t kRingsInAGroup = 10;
  // Rings are shown from 1 to 10 within their group: ring 7 gives 7 and ring 11 gives 1. Ring 20
  // leaves the remainder 0, which stands for the tenth.
  const uint32_t ring = taskItem->circle_num % kRingsInAGroup;
  return ExtensionUtil::ToLanguage(taskData->task_name(), ring == 0 ? kRingsInAGroup : ring);
}

// ---- the tracker's text

std::string TaskInfoData::GetMainUIDesc() const {
  SCRIPTED(GetMainUIDesc);
  switch (type()) {
    case TaskType::Main:
    case TaskType::Vocation: return GetMainLineDesc();
    case TaskType::Bounty: return GetMoneyRewardTaskDesc();
    case TaskType::Alliance: return GetAllianceTaskDesc();
  }
  return "";
}

std::string TaskInfoData::GetMainLineDesc() const {
  SCRIPTED(GetMainLineDesc);
  return ExtensionUtil::ToLanguage(taskData->task_name()) + "\n" + GetMainTargetDesc();
}

std::string TaskInfoData::GetMoneyRewardTaskDesc() const {
  SCRIPTED(GetMoneyRewardTaskDesc);
  return GetMoneyRewardTaskName() + "\n" + GetMainTargetDesc();
}

std::string TaskInfoData::GetAllianceTaskDesc() const {
  SCRIPTED(GetAllianceTaskDesc);
  return GetAllianceTaskName() + "\n" + GetMainTargetDesc();
}

// ---- targets

std::string TaskInfoData::GetMainTargetDesc() const {
  SCRIPTED(GetMainTargetDesc);
  constexpr int32_t kSeasonLevelText = 27111;
  const int32_t level = task_data_helper::GetOpenLevel(taskData);
  // A player who is exactly at the open level already sees the target. A task without targets
  // gives an empty text, since front() needs at least one element.
  if (PlayerAvatar::Player()->level() >= level)
    return taskItem->process.empty() ? "" : targetLine(*taskItem->process.front());
  const std::string needed = GameOfTheSeasonManager::IsInSeason()
                                 ? ExtensionUtil::ToLanguageNew(kSeasonLevelText, level)
                                 : ExtensionUtil::ToTopLevelString(level);
  return ExtensionUtil::ToLanguage(taskData->unfit_word(), needed);
}

std::string TaskInfoData::GetTaskTarget() const {
  SCRIPTED(GetTaskTarget);
  const std::vector<Ref<PbTaskProcess>> targets = taskItem->process;
  std::string lines;
  // The break goes before every line but the first, so the text neither starts nor ends with one.
  for (size_t i = 0; i < targets.size(); i++) lines += (i > 0 ? "\n" : "") + targetLine(*targets[i]);
  return lines;
}

std::string TaskInfoData::targetLine(const PbTaskProcess& progress) const {
  constexpr int32_t kUnderWayText = 5716, kReachedText = 5717;
  // target_num is unsigned. Without the cap, a count above INT32_MAX would turn negative in the
  // cast and look unfinished.
  const auto count = int32_t(std::min<uint32_t>(progress.target_num, INT32_MAX));
  const int32_t wanted = task_data_helper::getTaskTargetNum(taskData, int32_t(progress.target_id));
  // Reaching the number is enough: with 5 wanted, a count of 4 takes kUnderWayText, while 5 or
  // more takes kReachedText.
  return task_data_helper::GetMainDescStr(id()) +
         ExtensionUtil::ToLanguage(count < wanted ? kUnderWayText : kReachedText, GetProcessNum(count, wanted), wanted);
}

std::string TaskInfoData::GetProcessNum(int32_t curProcess, int32_t targetNum) const {
  SCRIPTED(GetProcessNum, curProcess, targetNum);
  return toText(curProcess);
}

}  // namespace Modules::Data
