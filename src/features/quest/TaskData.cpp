#include "features/quest/TaskData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/instance/taskTables.h"

namespace Modules::Data {

DESCRIBE(TaskInfoData, TaskData)

eng::Node* TaskData::GetShowGuideGo() {
  NOT_YET();
  return nullptr;
}

eng::Node* TaskData::GetShowGuideTwoGo() {
  NOT_YET();
  return nullptr;
}

int32_t TaskData::GetMainTaskId(int32_t taskType) const {
  SCRIPTED(GetMainTaskId, taskType);
  NOT_YET();
  return 0;
}

Ref<List<Ref<TaskInfoData>>> TaskData::GetTaskInfoByTaskType(int32_t taskType) const {
  SCRIPTED(GetTaskInfoByTaskType, taskType);
  NOT_YET();
  return nullptr;
}

std::string TaskInfoData::GetMainUIDesc() const {
  NOT_YET();
  return {};
}

void TaskData::ChallengeBossAutoTask() { NOT_YET(); }

}  // namespace Modules::Data
