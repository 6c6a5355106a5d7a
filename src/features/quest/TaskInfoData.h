#pragma once
#include "kernel/Type.h"
#include "protocol/tasks.h"

namespace GameData {
struct task_data;
}

// The kinds of tasks that the client keeps. Bounty and alliance tasks come in rings, so many a day.
struct TaskType {
  static constexpr int32_t Main = 1, Bounty = 2, Alliance = 3, Vocation = 4;
};

namespace Modules::Data {

// One task of the player: its row, and what the server last said of it.
class TaskInfoData : public Object {
  CLASS(TaskInfoData, Object);
  FIELD(0, Ref<PbTaskItem>, taskItem);
  FIELD(0, Ref<GameData::task_data>, taskData);
  FIELD(0, bool, isOpen);  // had the player its level when it was stored?

  int32_t id() const;
  int32_t type() const;
  int32_t ringsADay() const;  // of a bounty or an alliance task
  bool IsFinish() const;      // its target is reached, and it waits to be handed in

  std::string GetTaskName() const;
  std::string GetMoneyRewardTaskName() const;
  std::string GetAllianceTaskName() const;

  std::string GetMainUIDesc() const;  // for the tracker: the name, and below it GetMainTargetDesc
  std::string GetMainLineDesc() const;
  std::string GetMoneyRewardTaskDesc() const;
  std::string GetAllianceTaskDesc() const;

  std::string GetMainTargetDesc() const;  // the first target, or the level that the player still lacks
  std::string GetTaskTarget() const;      // all targets, one a line
  std::string GetProcessNum(int32_t curProcess, int32_t targetNum) const;

 private:
  std::string targetLine(const PbTaskProcess& progress) const;
};

}  // namespace Modules::Data

using Modules::Data::TaskInfoData;
