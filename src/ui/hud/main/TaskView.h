#pragma once
#include "features/quest/TaskData.h"
#include "ui/hud/hudBasics.h"
#include "ui/widgets/effects/KParticleExtend.h"

namespace ModuleMainUI {

// The current task in one line. A tap on it follows the task, or hands it in.
class TaskView : public KContainer {
  CLASS(TaskView, KContainer);
  Ref<TaskInfoData> Data() const;
  void Data(const Ref<TaskInfoData>& task);
  void Init();
  void Refresh();
  void UpdateParticle();
  void OnOpenTaskView();
  void OnTaskFollow();
  void OnAutoFixTask();
  void TaskFollow();
  void CloseGuide();
  void beginAnew();  // for another character

  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;
  void update() override;

 private:
  Ref<KParticleExtend> makeEffect(const std::string& name);
  void handIn();

  Child<eng::Text> line_{this, "Label_txtrenwu"};
  View<KDummyButton> follow_{this, "Label_txtrenwu", &TaskView::OnTaskFollow};
  Child<KButton> openLog_{this, "Button_renwu", &TaskView::OnOpenTaskView};
  Ref<KParticleExtend> underWayEffect_, doneEffect_;
  Ref<TaskInfoData> task_;
  int32_t offeredTask_ = -1;  // whose hand-in panel has opened by itself
  bool offerWaits_ = false;   // it would cover a window that he is using
};

}  // namespace ModuleMainUI
