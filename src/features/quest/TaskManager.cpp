/*
 * Sends the task requests to the server and feeds the answers into TaskData. OnTaskResp picks a
 * handler by the action's id; the handlers of task lists keep the raw message, apply it, and
 * trigger their event last. handedIn_ links the two halves: an id enters it with the request to
 * hand in, and leaves it when the answer names that task.
 */
#include "features/quest/TaskManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/TaskEvent.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/instance/taskHelpers.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Mgr {
using GameData::task_data_helper;

DESCRIBE(TaskManager)

Ref<TaskData> TaskManager::taskData() const {
  GETTER(taskData);
  return ofPlayer<TaskData>();
}

void TaskManager::TaskFollow(const Ref<GameData::task_data>& row) {
  SCRIPTED(TaskFollow, row);
  const int32_t id = row->id();
  // Returns before curTaskInfo is touched, so a task that is still too high leaves the current one
  // as it was.
  if (PlayerAvatar::Player()->level() < task_data_helper::GetOpenLevel(row)) return;
  // There may be no current task yet, hence the null check. Following the same task again skips
  // the update but still sets out.
  if (!TaskData::curTaskInfo || TaskData::curTaskInfo->id() != id)
    taskData()->UpdateCurTaskInfo(taskData()->GetTaskInfo(id));
  task_data_helper::Follow(id);
}

// ---- requests

void TaskManager::TaskListReq() {
  SCRIPTED(TaskListReq);
  RpcCall(ACTION_TASK_LIST_REQ, {});
}

void TaskManager::TaskComplishReq(int32_t taskId) {
  SCRIPTED(TaskComplishReq, taskId);
  // Marked before the request goes out, so isHandingIn holds for the whole wait.
  handedIn_.add(taskId);
  RpcCall(ACTION_TASK_COMPLISH_REQ, {taskId});
}

void TaskManager::TaskReceiveReq(int32_t taskType) {
  SCRIPTED(TaskReceiveReq, taskType);
  RpcCall(ACTION_TASK_RECEIVE_REQ, {taskType});
}

void TaskManager::TaskComplishAllReq(int32_t taskType) {
  SCRIPTED(TaskComplishAllReq, taskType);
  // Takes a kind of task, not the id of one task as TaskComplishReq does.
  RpcCall(paid(ACTION_TASK_COMPLISH_BY_MONEY_REQ), {taskType});
}

void TaskManager::TaskTeleportReq(int32_t taskId) {
  SCRIPTED(TaskTeleportReq, taskId);
  RpcCall(ACTION_TASK_TELEPORT_REQ, {taskId});
}

// ---- answers

ANSWER(OnTaskResp, TaskManager, OnTaskResp)
void TaskManager::OnTaskResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTaskResp, actionId, errorId, bytes);
  // Only a refused hand-in concerns handedIn_; errors of the other actions leave the marks alone.
  // No task id is passed on, since just the action and the error are looked at here.
  if (errorId != 0 && actionId == uint32_t(ACTION_TASK_COMPLISH_REQ)) handedIn_.onRefused();
  // The ids that end in REQ answer a request of this class. The RESP ones have no request here:
  // the server sends them by itself.
  answer(actionId, errorId, bytes,
         {{ACTION_TASK_LIST_REQ, &TaskManager::onList},
          {ACTION_TASK_COMPLISH_REQ, &TaskManager::onHandedIn},
          {ACTION_TASK_RECEIVE_REQ, &TaskManager::onAdded},
          {ACTION_TASK_UPDATE_RESP, &TaskManager::onUpdated},
          {ACTION_TASK_DELETE_RESP, &TaskManager::onRemoved},
          {ACTION_TASK_EXTRA_REWARD_RESP, &TaskManager::onExtraReward},
          {ACTION_TASK_COMPLISH_BY_MONEY_REQ, &TaskManager::onPaid},
          {ACTION_TASK_TELEPORT_REQ, &TaskManager::onTeleported}});
}

void TaskManager::onList(const Ref<PbTaskList>& tasks) {
  taskData()->pbTaskList = tasks;
  taskData()->InitTask(tasks);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_LIST_REQ);
}

void TaskManager::onHandedIn(const Ref<PbTaskList>& tasks) {
  // One answer may name several tasks. Their marks go before the event, so a listener that asks
  // isHandingIn no longer finds them.
  for (const auto& task : tasks->task_datas) handedIn_.remove(int32_t(task->task_id));
  taskData()->pbDeleteTask = tasks;
  taskData()->DeleteTask(tasks);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_COMPLISH_REQ);
}

void TaskManager::onAdded(const Ref<PbTaskList>& tasks) {
  taskData()->pbAddTask = tasks;
  taskData()->AddTask(tasks);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_RECEIVE_REQ);
}

void TaskManager::onUpdated(const Ref<PbTaskList>& tasks) {
  taskData()->pbUpdateList = tasks;
  taskData()->UpdateTask(tasks);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_UPDATE_RESP);
}

void TaskManager::onRemoved(const Ref<PbTaskList>& tasks) {
  // Shares pbDeleteTask with onHandedIn, so that field holds whichever message came last.
  taskData()->pbDeleteTask = tasks;
  taskData()->DeleteTask(tasks);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_DELETE_RESP);
}

void TaskManager::onExtraReward(const Ref<PbTaskExtraRewardInfo>& reward) {
  taskData()->pbTaskExtraRewardInfo = reward;
  // The message itself is the panel's data; TaskRewardTipsPanel shows nothing for data of another
  // type.
  UIManager::Instance()->ShowPanel(PanelName::TaskRewardTips, reward);
  EventDispatcher::TriggerEvent(TaskEvent::ACTION_TASK_EXTRA_REWARD_RESP);
}

// Stores the answer and triggers no event; the task list is not changed here.
void TaskManager::onPaid(const Ref<PbMoneyAccomplishTask>& paid) { taskData()->pbMoneyAccomplishTask = paid; }

// He fights at once, or as soon as he has arrived in the other map.
void TaskManager::onTeleported() {
  // Looked at when the answer arrives, not when the teleport is asked for.
  if (GameData::event_cnds_helper::IsFlyToSameMap)
    PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kAutoFight);
  else
    MissionManager::FIGHT_AUTO_MODE = true;
}

}  // namespace Modules::Mgr
