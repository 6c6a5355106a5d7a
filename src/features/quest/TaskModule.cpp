/*
 * Makes the three task panels known to the UI. Init ties each panel class to a PanelName, to the
 * container that it is built on, and to a layer: the log lies among the ordinary panels, the two
 * pop-ups on the tooltip layer.
 */
#include "features/quest/TaskFinishPanel.h"
#include "features/quest/TaskPanel.h"
#include "features/quest/TaskRewardTipsPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleTask {

// The quest log, and the two pop-ups that bring rewards.
class TaskModule : public BaseModule {
  CLASS(TaskModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(TaskModule)

void TaskModule::Init() {
  SCRIPTED(Init);
  AddPanel<TaskPanel>(PanelName::Task, "Container_TaskPanel", TessikUILayer::LayerUIPanel);
  AddPanel<TaskFinishPanel>(PanelName::TaskFinish, "Container_TaskFinishPanel", TessikUILayer::LayerUIToolTip);
  // TaskManager::onExtraReward opens this one by its name.
  AddPanel<TaskRewardTipsPanel>(PanelName::TaskRewardTips, "Container_TaskRewardTipsPanel",
                                TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleTask
