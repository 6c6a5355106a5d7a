/*
 * Answers the panel's button: records the game step, lets TaskManager follow the current task, and
 * closes the panel.
 */
#include "ui/hud/alerts/StartTaskPanel.h"

#include "core/ExtensionUtil.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"
#include "login/PlayerAccount.h"
#include "net/LoginInfo.h"
#include "platform/PlatformSdkMgr.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(StartTaskPanel)

void StartTaskPanel::OnClickStartTaskBtn() {
  SCRIPTED(OnClickStartTaskBtn);
  constexpr int32_t kStepOfFirstTask = 5;
  if (PlayerAccount::is_new_role && LoginInfo::platformName == "marwend")
    PlatformSdkMgr::Instance->callOrvelInvoke("mwx_acceptTask");
  PlayerAvatar::Player()->RecordGameStepReq(kStepOfFirstTask);
  // Without a current task there is nothing to follow, but the step is recorded and the panel
  // closes all the same.
  if (TaskData::curTaskInfo) TaskManager::Instance()->TaskFollow(TaskData::curTaskInfo->taskData);
  ExtensionUtil::Close(PanelName::StartTask);
}

}  // namespace ModuleMainUI
