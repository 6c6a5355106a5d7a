#pragma once
#include "assets/Loan.h"
#include "features/quest/TaskInfoData.h"
#include "kernel/List.h"
#include "kernel/Set.h"

namespace Modules::Data {

// The tasks that the server has given the player. One of them is the current task, which the tracker shows and follows.
// A task whose row says `is_hide` is kept, but never listed and never current.
class TaskData : public Object {
  CLASS(TaskData, Object);
  using Tasks = List<Ref<TaskInfoData>>;
  using TasksById = ById<Ref<TaskInfoData>>;
  TEXT_CONSTANT(ShowGuideFx, "fx/ui/fx_ui_renwu_shouzhi.prefab");
  TEXT_CONSTANT(ShowGuideFx2, "fx/ui/fx_ui_renwu_shouzhi02.prefab");

  // The last message of each kind.
  FIELD(0, Ref<PbTaskList>, pbTaskList);
  FIELD(0, Ref<PbTaskList>, pbDeleteTask);
  FIELD(0, Ref<PbTaskList>, pbAddTask);
  FIELD(0, Ref<PbTaskList>, pbUpdateList);
  FIELD(0, Ref<PbTaskExtraRewardInfo>, pbTaskExtraRewardInfo);
  FIELD(0, Ref<PbMoneyAccomplishTask>, pbMoneyAccomplishTask);

  STATIC_FIELD(Ref<TaskInfoData>, curTaskInfo);  // may be none; it outlives a new login of the same character
  STATIC_FIELD(bool, IsAutoFixTask);             // the tracker follows the current task by itself
  FIELD(0, Ref<ById<Ref<TasksById>>>, taskDict, make<ById<Ref<TasksById>>>());  // by TaskType
  FIELD(0, Ref<Tasks>, taskList, make<Tasks>());
  FIELD(0, bool, HasOpenChangeVocationPanel);
  FIELD(0, Ref<Set<int32_t>>, finishTask, make<Set<int32_t>>());  // he has handed them in, or closed their finish panel
  // He has tapped them while under way, and finished.
  FIELD(0, Ref<Set<int32_t>>, receivedTaskGuideDict, make<Set<int32_t>>());
  FIELD(0, Ref<Set<int32_t>>, accomplishTaskGuideDict, make<Set<int32_t>>());

  void made() override;
  ~TaskData() override;

  // ---- what the server says
  void InitTask(const Ref<PbTaskList>& list);
  void AddTask(const Ref<PbTaskList>& addTask);  // the last one becomes current, and is soon followed
  void UpdateTask(const Ref<PbTaskList>& updateList);
  void DeleteTask(const Ref<PbTaskList>& deleteTask);
  void AddTaskDict(const Ref<PbTaskItem>& item);
  void UpdataTaskDict(const Ref<PbTaskItem>& item);
  void RemoveTaskDict(int32_t taskId);
  void RecordGameStep(int32_t taskId);

  // ---- the current task
  void UpdateCurTaskInfo(const Ref<TaskInfoData>& data);  // none: the first visible one, if there is any
  void AutoTaskFollow();
  void ChallengeBossAutoTask();
  void OnPlayerLevelChanged();  // for scripts: the first task that his level has opened becomes current

  // ---- questions
  Ref<TaskInfoData> GetTaskInfo(int32_t taskId) const;       // none also for a hidden one
  Ref<Tasks> GetTaskList();                                  // the visible ones; always the same list, refilled
  Ref<Tasks> GetTaskInfoByTaskType(int32_t taskType) const;  // a new list, hidden ones too; none for an unknown type
  int32_t GetMainTaskId(int32_t taskType) const;             // the first of these; 0: none

  // The two fingers that panels copy; none until they are loaded.
  Found<eng::Node> GetShowGuideGo();
  Found<eng::Node> GetShowGuideTwoGo();

 private:
  Ref<TasksById> tasksBeside(int32_t taskId) const;  // those of its type; none without a row or for another type
  Ref<TaskInfoData> stored(int32_t taskId) const;
  template<class Test> Ref<TaskInfoData> firstThat(Test test) const;
  void renewCurrent();
  void followSoon();
  void onAccomplished(int32_t taskId);

  Loan<eng::Node> _showGuideGo, _showGuideGo2;
  uint32_t _timerId = 0;  // until an added task is followed
};

}  // namespace Modules::Data

using Modules::Data::TaskData;
