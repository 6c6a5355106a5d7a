/*
 * Looks up the current task's hint for a panel and shows one of two fingers there, at once or
 * after a delay. Show first hides whatever was showing or waiting, so one hint at most is pending,
 * and its timer is the state that Hide and the destructor clean up.
 */
#include "ui/panels/TaskGuide.h"

#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "features/quest/TaskData.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "protocol/tasks.h"
#include "tables/instance/taskTables.h"
#include "ui/kit/KComponentUtil.h"

namespace {
// The path of the part, the kind of finger, x, y, and the delay in milliseconds; none when the task says nothing.
Ref<List<std::string>> guideOf(int32_t panelId) {
  const Ref<TaskInfoData> task = TaskData::curTaskInfo;
  if (!task) return nullptr;
  const GameData::task_data& row = *task->taskData;
  const bool isDone = task->IsFinish();
  // A finished task reads its own switch and its own tips; any switch value but 1 means no finger.
  if ((isDone ? row.compelete_control_tips() : row.goto_control_tips()) != 1) return nullptr;
  const auto tips = isDone ? row.task_compeleted_tips() : row.task_uncompeleted_tips();
  const int32_t at = tips->IndexOf(toText(panelId));
  return at < 0 ? nullptr : tips->values.at(at);
}
}  // namespace

void TaskGuide::Show(eng::Node& panel, int32_t panelId) {
  Hide();
  const auto entry = guideOf(panelId);
  if (!entry) return;
  // An Error from a badly filled row ends here in the log, so it doesn't reach whoever opened the
  // panel.
  try {
    const List<std::string>& cells = *entry;
    if (eng::Node* target = panel.find(cells[0]))
      ShowGuideFx(parse<int32_t>(cells[1]) == 1 ? first_ : second_, *target,
                  {parse<float>(cells[2]), parse<float>(cells[3])}, parse<uint32_t>(cells[4]));
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("the task's guide for the panel {0}: {1}", panelId, e.message()));
  }
}

void TaskGuide::ShowGuideFx(GuideFinger& finger, eng::Node& target, Vec2 place, uint32_t delayMs) {
  if (delayMs == 0) return finger.show(target, place);
  // The node may be gone when the time is up, hence the Handle.
  timerId_ = TimerHeap::AddTimer(delayMs, 0, [this, &finger, target = Handle(&target), place] {
    // Cleared first: the timer has fired, and stopWaiting must not delete it later.
    timerId_ = 0;
    if (target) finger.show(*target, place);
  });
}

void TaskGuide::Hide() {
  stopWaiting();
  first_.hide();
  second_.hide();
}

void TaskGuide::stopWaiting() {
  if (timerId_) TimerHeap::DelTimer(std::exchange(timerId_, 0));
}
