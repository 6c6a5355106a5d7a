#pragma once
#include "kernel/List.h"
#include "kernel/Type.h"
#include "protocol/tasks.h"

namespace eng {
class Node;
}
namespace GameData {
struct task_data;
}

namespace Modules::Data {

// One task of the player.
class TaskInfoData : public Object {
  CLASS(TaskInfoData, Object);
  FIELD(0, Ref<PbTaskItem>, taskItem);
  FIELD(0, Ref<GameData::task_data>, taskData);
  std::string GetMainUIDesc() const;  // in one line
};

// The player's tasks.
class TaskData : public Object {
  CLASS(TaskData, Object);
  STATIC_FIELD(Ref<TaskInfoData>, curTaskInfo);  // none at first
  STATIC_FIELD(bool, IsAutoFixTask);             // the tracker follows the current task by itself
  static eng::Node* GetShowGuideGo();            // the two fingers that panels copy; none until they are loaded
  static eng::Node* GetShowGuideTwoGo();
  int32_t GetMainTaskId(int32_t taskType) const;  // the first task of that type; 0: none
  void ChallengeBossAutoTask();
  FIELD(0, bool, HasOpenChangeVocationPanel);
  Ref<List<Ref<TaskInfoData>>> GetTaskInfoByTaskType(int32_t taskType) const;  // a new list; none for an unknown type
  OrderedSet<int32_t> receivedTaskGuideDict, accomplishTaskGuideDict;          // whose guide he has followed
  OrderedSet<int32_t> finishTask;
};

}  // namespace Modules::Data

using Modules::Data::TaskData;
using Modules::Data::TaskInfoData;
