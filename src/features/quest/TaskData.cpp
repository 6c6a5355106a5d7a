/*
 * Keeps the server's tasks in one table per type and picks the current one from them, copying its
 * monster id to the player. A full list empties and refills the tables; additions, updates and
 * deletions then change them task by task, and events tell the views. A lookup by id takes the
 * type from the task's row to find the table, then the entry in it. An added task also starts a
 * short timer, which follows the current task once the player is neither changing maps nor facing
 * a question.
 */
#include "features/quest/TaskData.h"

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/TaskEvent.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"
#include "net/HttpUtils.h"
#include "storage/SystemConfig.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/taskHelpers.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace Modules::Data {
using GameData::function_helper;
using GameData::global_params_helper;
using GameData::task_data_helper;

DESCRIBE(TaskData)

namespace {
// Stands outside `TaskData` because `curTaskInfo` is static and outlives each object: the next
// object must be able to tell whose task it was.
struct OwnerOfCurrentTask {
  uint64_t dbid = 0;
};

bool isVisibleTask(const TaskInfoData& task) { return task.taskData->is_hide() == 0; }
// Compares ids, not Refs, because a refilled table holds new objects for the same tasks.
bool isCurrentTask(int32_t taskId) { return TaskData::curTaskInfo && TaskData::curTaskInfo->id() == taskId; }
bool isVocationTask(const Ref<TaskInfoData>& task) { return task && task->type() == TaskType::Vocation; }

void checkVocationDots() {
  GameData::Function::CheckNotice(FunctionIdEnum::ChangeVocation);
  GameData::Function::CheckNotice(FunctionIdEnum::SeasonChangeVocation);
}

void reportTask(int32_t code, std::string_view what, int32_t taskId) {
  if (!Global::isDevado) return;
  HttpUtils::send(code, fmt("{0}encryptNo={1} ,taskId={2}", what, AssetLoader::encryptNo, taskId));
}

// Returns the finger if it is there; otherwise starts loading it, unless that is already under
// way, and returns none for now. The node is hidden on arrival, since it serves only as a pattern
// to copy.
eng::Node* guideFinger(Loan<eng::Node>& finger, const char* path) {
  if (finger) return finger.get();
  if (!finger.loading())
    ObjectPool::Instance()->GetUIGameObject(path, finger.expect([](eng::Node* arrived) {
      if (arrived) arrived->active(false);
    }));
  return nullptr;
}
}  // namespace

// Only these four types get a table, and `AddTaskDict` refuses tasks of any other type.
void TaskData::made() {
  for (const int32_t type : {TaskType::Main, TaskType::Bounty, TaskType::Alliance, TaskType::Vocation})
    taskDict->entries.add(type, make<TasksById>());
  const auto player = PlayerAvatar::Player();
  const uint64_t dbid = player ? player->dbid() : 0;
  // `exchange` stores the new id and returns the old one. If character 7 logs in after 7, the
  // current task stays; if 8 comes after 7, it is dropped.
  if (std::exchange(eng::single<OwnerOfCurrentTask>().dbid, dbid) != dbid) curTaskInfo = nullptr;
  try {
    GetShowGuideGo();
    GetShowGuideTwoGo();
  } catch (const Error&) {  // nothing can be loaded yet: the first panel that needs a finger asks again
    // Without the cancel, the loan could still count as loading, and `guideFinger` would not ask
    // again.
    _showGuideGo.cancel();
    _showGuideGo2.cancel();
  }
}

TaskData::~TaskData() {
  // The timer's callback holds `this`, so it must not outlive the object.
  if (_timerId) TimerHeap::DelTimer(_timerId);
}

// ---- storing

Ref<TaskData::TasksById> TaskData::tasksBeside(int32_t taskId) const {
  return taskDict->entries.get(task_data_helper::GetTaskType(taskId));
}

Ref<TaskInfoData> TaskData::stored(int32_t taskId) const {
  const auto tasks = tasksBeside(taskId);
  return tasks ? tasks->entries.get(taskId) : nullptr;
}

template<class Test> Ref<TaskInfoData> TaskData::firstThat(Test test) const {
  for (const auto& [type, tasks] : *taskDict)
    for (const auto& [id, task] : *tasks)
      if (test(*task)) return task;
  return nullptr;
}

void TaskData::AddTaskDict(const Ref<PbTaskItem>& item) {
  SCRIPTED(AddTaskDict, item);
  const auto id = int32_t(item->task_id);
  const auto tasks = tasksBeside(id);
  if (!tasks) return LoggerHelper::Warning(fmt("the task {0} has no row, or is of a type that is not kept", id));
  const auto task = make<TaskInfoData>();
  task->taskItem = item;
  task->taskData = task_data_helper::GetTaskData(id);
  // Remembers whether the task was open on arrival; `OnPlayerLevelChanged` compares this with the
  // present state to find the ones opened since.
  task->isOpen = task_data_helper::IsOpen(task->taskData);
  // The entry is a new object each time, so a Ref taken earlier keeps showing the old item. That
  // is why the current task is renewed by its id after a refill.
  tasks->entries.set(id, task);
}

void TaskData::UpdataTaskDict(const Ref<PbTaskItem>& item) {
  SCRIPTED(UpdataTaskDict, item);
  const auto task = stored(int32_t(item->task_id));
  if (!task) return;
  // Here the object stays and only its item changes, so `curTaskInfo` and the views see the new
  // state through the Refs they hold. The event must come after this, or its listeners would read
  // the old item.
  task->taskItem = item;
  EventDispatcher::TriggerEvent(TaskEvent::TASK_UPDATE, task->id());
  if (task->IsFinish()) onAccomplished(task->id());
}

void TaskData::onAccomplished(int32_t taskId) {
  if (isCurrentTask(taskId)) EventDispatcher::TriggerEvent(TaskEvent::SHOW_TASK_GUIDE);
  if (SystemConfig::GetValueInCfg("isShowGuideFansPanel") == "1" &&
      taskId == global_params_helper::GetAlterGuideFansPanelTaskId())
    ExtensionUtil::Show(PanelName::GuideFans, function_helper::GetFunction(FunctionIdEnum::GuideFans));
  if (ExtensionUtil::Contains(global_params_helper::GetAlterMarrySignUpPanelTaskId(), taskId))
    ExtensionUtil::Show(PanelName::MarrySignUp);
}

void TaskData::RemoveTaskDict(int32_t taskId) {
  SCRIPTED(RemoveTaskDict, taskId);
  if (const auto tasks = tasksBeside(taskId)) tasks->entries.remove(taskId);
}

// ---- what the server says

void TaskData::InitTask(const Ref<PbTaskList>& list) {
  SCRIPTED(InitTask, list);
  // Empties the tables but keeps them in `taskDict`; the lookup of the vocation table below relies
  // on its being there.
  for (const auto& [type, tasks] : *taskDict) tasks->entries.clear();
  for (const auto& item : std::vector(list->task_datas)) AddTaskDict(item);
  if (taskDict->entries[TaskType::Vocation]->size() > 0) checkVocationDots();
  // `curTaskInfo` still points to an object from before the refill. This fetches the new one with
  // the same id, or the first visible task if that id is gone.
  renewCurrent();
  EventDispatcher::TriggerEvent(TaskEvent::SHOW_TASK_GUIDE);
}

void TaskData::AddTask(const Ref<PbTaskList>& addTask) {
  SCRIPTED(AddTask, addTask);
  bool hasAdded = false;
  // Runs over a copy of the list, so that nothing called in the loop can disturb it by changing
  // the message.
  for (const auto& item : std::vector(addTask->task_datas)) {
    const auto id = int32_t(item->task_id);
    AddTaskDict(item);
    // `AddTaskDict` has refused this one, so there is nothing to make current or to follow.
    if (!stored(id)) continue;
    hasAdded = true;
    // A task that is given again starts as if he had never tapped it.
    receivedTaskGuideDict->remove(id);
    accomplishTaskGuideDict->remove(id);
    // For a hidden task `GetTaskInfo` gives none, so the first visible task becomes current
    // instead.
    UpdateCurTaskInfo(GetTaskInfo(id));
    EventDispatcher::TriggerEvent(TaskEvent::SHOW_TASK_GUIDE);
    if (isVocationTask(stored(id))) {
      function_helper::OnLevelChange(PlayerAvatar::Player()->level(), true);
      checkVocationDots();
    }
    reportTask(3014, "接受任务", id);
  }
  // Several messages within the delay share one timer, which follows whatever task is current when
  // it fires.
  if (hasAdded && !_timerId) followSoon();
}

// On a map that he leaves only after a question, the task asks it, too. That would take the place of the one that he is
// about to answer, which may be the same.
static bool wouldReplaceQuestion() {
  return PanelManager::Instance()->isShownOrAwaited(PanelName::MessageBox) &&
         hud::shows(&GameData::inst_type_operate_helper::IsShowQuitBtn);
}

// Who is on his way to another map sets out from there: here he would be asked whether he wants to leave.
void TaskData::followSoon() {
  constexpr uint32_t kFollowAfterMs = 300;
  _timerId = TimerHeap::AddTimer(kFollowAfterMs, 0, [this] {
    // Cleared first, because `followSoon` below stores the id of the next timer here. Each try
    // arms a new one: while a map loads, it looks again after about 300, 600 and 900 ms. Without a
    // player it gives up.
    _timerId = 0;
    if (!PlayerAvatar::Player()) return;
    const bool isOnHisWay = MissionManager::Instance()->isLeaving() || GameSceneManager::GetInstance()->inLoading();
    if (isOnHisWay || wouldReplaceQuestion()) return followSoon();
    AutoTaskFollow();
  });
}

void TaskData::UpdateTask(const Ref<PbTaskList>& updateList) {
  SCRIPTED(UpdateTask, updateList);
  for (const auto& item : std::vector(updateList->task_datas)) {
    UpdataTaskDict(item);
    if (isVocationTask(stored(int32_t(item->task_id)))) checkVocationDots();
  }
}

void TaskData::DeleteTask(const Ref<PbTaskList>& deleteTask) {
  SCRIPTED(DeleteTask, deleteTask);
  for (const auto& item : std::vector(deleteTask->task_datas)) {
    const auto id = int32_t(item->task_id);
    // Without a row the type is unknown, so such a task cannot have been stored, either.
    if (!task_data_helper::GetTaskData(id)) {
      LoggerHelper::Warning(fmt("the removed task {0} has no row", id));
      continue;
    }
    task_data_helper::FinishTaskBroadCast(id);
    RemoveTaskDict(id);
    if (task_data_helper::GetTaskType(id) == TaskType::Vocation) checkVocationDots();
    // If the same id is given again, it must not count as already handed in.
    finishTask->remove(id);
    // This works even after the removal, as `curTaskInfo` holds its own Ref. The monster is reset
    // here because `UpdateCurTaskInfo` leaves it alone when no task remains.
    if (isCurrentTask(id)) PlayerAvatar::Player()->task_monster_id = 0;
    RecordGameStep(id);
    reportTask(3015, "完成任务", id);
  }
  // Waits until the whole list is through; within the loop it could choose a task that is deleted
  // next.
  renewCurrent();
}

// The first tasks are the steps of the tutorial that come after the five of the login.
void TaskData::RecordGameStep(int32_t taskId) {
  SCRIPTED(RecordGameStep, taskId);
  constexpr int32_t kLastOfTutorial = 57, kStepsBefore = 5;
  // Task 1 is recorded as step 6 and task 57 as step 62; from 58 on nothing is recorded.
  if (taskId <= kLastOfTutorial) PlayerAvatar::Player()->RecordGameStepReq(taskId + kStepsBefore);
}

// ---- the current task

void TaskData::renewCurrent() { UpdateCurTaskInfo(curTaskInfo ? GetTaskInfo(curTaskInfo->id()) : nullptr); }

void TaskData::UpdateCurTaskInfo(const Ref<TaskInfoData>& data) {
  SCRIPTED(UpdateCurTaskInfo, data);
  // A given task is not tested for being hidden. The callers in `TaskData` take theirs from
  // `GetTaskInfo`, which leaves hidden ones out.
  curTaskInfo = data ? data : firstThat(isVisibleTask);
  if (!curTaskInfo) return;
  PlayerAvatar::Player()->task_monster_id = uint32_t(task_data_helper::GetMonsterId(curTaskInfo->taskData));
  EventDispatcher::TriggerEvent(TaskEvent::MAINUI_TASK_VIEW_UPDATE);
}

void TaskData::AutoTaskFollow() {
  SCRIPTED(AutoTaskFollow);
  // `TaskFollow` may lead to a change of the static `curTaskInfo`; the local Ref keeps this task
  // alive meanwhile.
  const Ref<TaskInfoData> task = curTaskInfo;
  if (task && !task->IsFinish() && task_data_helper::IsAutoFollow(task->id()))
    TaskManager::Instance()->TaskFollow(task->taskData);
}

void TaskData::ChallengeBossAutoTask() {
  SCRIPTED(ChallengeBossAutoTask);
  // Unlike `AutoTaskFollow`, this follows the task even if it is finished or its row does not ask
  // to be followed.
  if (const Ref<TaskInfoData> task = curTaskInfo) TaskManager::Instance()->TaskFollow(task->taskData);
}

void TaskData::OnPlayerLevelChanged() {
  SCRIPTED(OnPlayerLevelChanged);
  const auto opened =
      firstThat([](const TaskInfoData& task) { return !task.isOpen && task_data_helper::IsOpen(task.taskData); });
  if (!opened) return;
  // Marks it as seen. If one level opens two tasks, the first call takes one and a second call the
  // other.
  opened->isOpen = true;
  curTaskInfo = opened;
}

// ---- questions

Ref<TaskInfoData> TaskData::GetTaskInfo(int32_t taskId) const {
  SCRIPTED(GetTaskInfo, taskId);
  const auto task = stored(taskId);
  return task && isVisibleTask(*task) ? task : nullptr;
}

Ref<TaskData::Tasks> TaskData::GetTaskList() {
  SCRIPTED(GetTaskList);
  taskList->items.clear();
  for (const auto& [type, tasks] : *taskDict)
    for (const auto& [id, task] : *tasks)
      if (isVisibleTask(*task)) taskList->items.push_back(task);
  return taskList;
}

Ref<TaskData::Tasks> TaskData::GetTaskInfoByTaskType(int32_t taskType) const {
  SCRIPTED(GetTaskInfoByTaskType, taskType);
  const auto tasks = taskDict->entries.get(taskType);
  if (!tasks) return nullptr;
  const auto list = make<Tasks>();
  for (const auto& [id, task] : *tasks) list->items.push_back(task);
  return list;
}

int32_t TaskData::GetMainTaskId(int32_t taskType) const {
  SCRIPTED(GetMainTaskId, taskType);
  const auto tasks = taskDict->entries.get(taskType);
  return tasks && tasks->size() > 0 ? tasks->begin()->value->id() : 0;
}

Found<eng::Node> TaskData::GetShowGuideGo() {
  SCRIPTED(GetShowGuideGo);
  return guideFinger(_showGuideGo, ShowGuideFx);
}

Found<eng::Node> TaskData::GetShowGuideTwoGo() {
  SCRIPTED(GetShowGuideTwoGo);
  return guideFinger(_showGuideGo2, ShowGuideFx2);
}

}  // namespace Modules::Data
