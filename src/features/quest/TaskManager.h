#pragma once
#include "features/FeatureManager.h"
#include "features/quest/TaskData.h"

namespace Modules::Mgr {

// Tasks.
class TaskManager : public FeatureManager, public Singleton<TaskManager> {
  CLASS(TaskManager, FeatureManager);
  static constexpr Requests request{"task_action_req"};
  void TaskListReq();
  void OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void TaskComplishReq(int32_t taskId);
  void TaskFollow(const Ref<TaskInfoData>& task);
};

}  // namespace Modules::Mgr

using Modules::Mgr::TaskManager;
