#include "features/quest/TaskManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(TaskManager)

void TaskManager::TaskListReq() {
  SCRIPTED(TaskListReq);
  request(ACTION_TASK_LIST_REQ);
}

void TaskManager::OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTaskResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void TaskManager::TaskComplishReq(int32_t) { NOT_YET(); }
void TaskManager::TaskFollow(const Ref<TaskInfoData>&) { NOT_YET(); }

}  // namespace Modules::Mgr
