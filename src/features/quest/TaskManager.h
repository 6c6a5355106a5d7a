#pragma once
#include "features/FeatureManager.h"
#include "features/quest/TaskData.h"
#include "features/Unanswered.h"

namespace Modules::Mgr {

// Asks the server for tasks, hands them in, and leads the player to their goal. Nothing changes before the answer;
// views listen to TaskEvent, which fires once the data is new.
class TaskManager : public FeatureManager, public Singleton<TaskManager> {
  CLASS(TaskManager, FeatureManager);
  SENDER(RpcCall, "task_action_req");
  Ref<TaskData> taskData() const;

  void TaskListReq();
  void TaskComplishReq(int32_t taskId);
  bool isHandingIn(int32_t taskId) const { return handedIn_.has(taskId); }
  void TaskReceiveReq(int32_t taskType);
  void TaskComplishAllReq(int32_t taskType);  // pays for the rings that are left today
  void TaskTeleportReq(int32_t taskId);
  void OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

  // Makes it the current task and sets out. Nothing happens below its level.
  void TaskFollow(const Ref<GameData::task_data>& row);

 private:
  void onList(const Ref<PbTaskList>& tasks);
  void onHandedIn(const Ref<PbTaskList>& tasks);
  void onAdded(const Ref<PbTaskList>& tasks);
  void onUpdated(const Ref<PbTaskList>& tasks);
  void onRemoved(const Ref<PbTaskList>& tasks);
  void onExtraReward(const Ref<PbTaskExtraRewardInfo>& reward);
  void onPaid(const Ref<PbMoneyAccomplishTask>& paid);
  void onTeleported();

  Unanswered handedIn_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::TaskManager;
