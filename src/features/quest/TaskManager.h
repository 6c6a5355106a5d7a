#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Tasks.
class TaskManager : public FeatureManager, public Singleton<TaskManager> {
  CLASS(TaskManager, FeatureManager);
  static constexpr Requests request{"task_action_req"};
  void TaskListReq();
  void OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::TaskManager;
