/*
 * Runs the HUD's task line: it shows the current task's text, plays an effect for its status, and
 * follows the task or hands it in. Setting Data redraws both text and effects. A tap and the
 * automatic event meet in TaskFollow and differ by the shared flag IsAutoFixTask, which decides
 * whether panels may interrupt the player. A finished task can also open its panel unasked; if a
 * window is in use then, update tries again later.
 */
#include "ui/hud/main/TaskView.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/TaskEvent.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"
#include "login/PlayerAccount.h"
#include "tables/instance/taskHelpers.h"
#include "tables/instance/taskTables.h"
#include "ui/hud/buttons/FunctionRecommendData.h"
#include "ui/hud/popups/ChallengeBossView.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(TaskView)

constexpr uint32_t kTaskUnderWay = 1, kTaskDone = 2;

void TaskView::OnCreate() {
  underWayEffect_ = makeEffect("fx_ui_renwu_main");
  doneEffect_ = makeEffect("fx_ui_renwu_main_yellow");
  if (Global::isDevado) openLog_->enabled(false);
}

Ref<KParticleExtend> TaskView::makeEffect(const std::string& name) {
  const auto effect = make<KParticleExtend>();
  effect->Init(&node(), "Fx/UI/" + name + ".prefab", "ScaleImage_renwubg", name);
  // Both effects start silent; UpdateParticle plays the one that fits the status.
  effect->Stop();
  return effect;
}

void TaskView::OnEnable() {
  listen(TaskEvent::AUTO_FIX_TASK, &TaskView::OnAutoFixTask);
  hud::watchPlayer(this, {"level"}, &TaskView::Refresh);
}

void TaskView::OnDestroy() {
  underWayEffect_->OnDestroy();
  doneEffect_->OnDestroy();
}

void TaskView::beginAnew() {
  task_ = nullptr;
  // Forgetting the last offer lets the same task id be offered to the next character.
  offeredTask_ = -1;
  offerWaits_ = false;
  Init();
}

// A new character is greeted once, also when he isn't the first of this run.
void TaskView::Init() {
  SCRIPTED(Init);
  if (Global::isDevado || !PlayerAccount::is_new_role) return;
  if (PlayerAccount::role_to_greet != PlayerAvatar::Player()->dbid()) return;
  // Cleared before the panel opens, so a later Init finds no match and stays quiet.
  PlayerAccount::role_to_greet = 0;
  ExtensionUtil::Show(PanelName::StartTask);
}

Ref<TaskInfoData> TaskView::Data() const {
  GETTER(Data);
  return task_;
}

void TaskView::Data(const Ref<TaskInfoData>& task) {
  SETTER(Data, task);
  task_ = task;
  Refresh();
  UpdateParticle();
}

void TaskView::Refresh() {
  SCRIPTED(Refresh);
  if (task_) line_->text(task_->GetMainUIDesc());
}

void TaskView::UpdateParticle() {
  SCRIPTED(UpdateParticle);
  constexpr int32_t kOpensByItself = 2;
  const uint32_t status = task_->taskItem->status;
  const int32_t id = task_->taskData->id();
  // Offers a finished task whose data asks for it, unless it was the last one offered or is
  // already listed in finishTask. Once task 7 has opened its panel, offeredTask_ is 7 and further
  // calls leave it closed.
  const bool isOffered = status == kTaskDone && task_->taskData->compelete_control_tips() == kOpensByItself &&
                         offeredTask_ != id && !ofPlayer<TaskData>()->finishTask->has(id);
  offerWaits_ = isOffered && hud::isUsingWindow();
  if (isOffered && !offerWaits_) {
    offeredTask_ = id;
    ExtensionUtil::Show(PanelName::TaskFinish, task_);
  }
  status == kTaskUnderWay ? underWayEffect_->Play(true, true) : underWayEffect_->Stop();
  status == kTaskDone ? doneEffect_->Play(true, true) : doneEffect_->Stop();
}

void TaskView::update() {
  // Goes through the whole check again, since the task may have changed while the window was open.
  if (offerWaits_ && !hud::isUsingWindow()) UpdateParticle();
}

void TaskView::OnOpenTaskView() {
  SCRIPTED(OnOpenTaskView);
  ExtensionUtil::Show(PanelName::Task);
}

void TaskView::OnTaskFollow() {
  SCRIPTED(OnTaskFollow);
  // Set before TaskFollow, which reads it there and again in handIn.
  TaskData::IsAutoFixTask = false;
  TaskFollow();
  CloseGuide();
}

void TaskView::OnAutoFixTask() {
  SCRIPTED(OnAutoFixTask);
  TaskData::IsAutoFixTask = true;
  TaskFollow();
}

void TaskView::TaskFollow() {
  SCRIPTED(TaskFollow);
  if (!task_) return;
  if (!GameData::task_data_helper::IsOpen(task_->taskData)) {
    const auto advice = make<FunctionRecommendData>();
    advice->ids = task_->taskData->function_recommend();
    // Advice on a task that isn't open yet appears only after a tap, and only if there are ids to
    // recommend.
    if (!TaskData::IsAutoFixTask && advice->ids && advice->ids->size() > 0)
      ExtensionUtil::Show(PanelName::FightLowTips, advice);
    return;
  }
  if (task_->taskItem->status == kTaskDone) {
    handIn();
  } else {
    ofPlayer<TaskData>()->receivedTaskGuideDict->add(task_->taskData->id());
    TaskManager::Instance()->TaskFollow(task_->taskData);
  }
  UpdateParticle();
}

void TaskView::handIn() {
  TaskData& tasks = *ofPlayer<TaskData>();
  const int32_t id = task_->taskData->id();
  // Stops a second tap from sending the request again while the first is under way.
  if (TaskManager::Instance()->isHandingIn(id)) return;
  tasks.accomplishTaskGuideDict->add(id);
  // Zero leaves the hand-in to the panel; other values send the request from here.
  if (task_->taskData->compelete_panel_control() == 0) {
    const bool wasAsked = !TaskData::IsAutoFixTask;
    // A tap may open the panel over a window in use, the automatic run may not.
    if (wasAsked || !hud::isUsingWindow()) ExtensionUtil::Show(PanelName::TaskFinish, task_);
    return;
  }
  // Listed before the request goes out, so the UpdateParticle that follows in TaskFollow doesn't
  // offer the task again.
  tasks.finishTask->add(id);
  TaskManager::Instance()->TaskComplishReq(id);
}

void TaskView::CloseGuide() {
  SCRIPTED(CloseGuide);
  // Searches below the parent, because the guide's effect belongs to a neighbouring view; only the
  // first one found is hidden.
  const auto views = Handle(node().parent())->below<ChallengeBossView>();
  if (!views.empty() && views.front()->particle) views.front()->particle->Visible(false);
}

}  // namespace ModuleMainUI
