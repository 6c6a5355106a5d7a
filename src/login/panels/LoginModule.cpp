/*
 * Registers the panels of the login, each under its PanelName number and with the name of its
 * container and its layer. Other code, such as the game states, opens and closes them by that
 * number alone.
 */
#include "kernel/Method.h"
#include "login/panels/CreateRolePanel.h"
#include "login/panels/LoginPanel.h"
#include "login/panels/NoticePanel.h"
#include "login/panels/SelectRolePanel.h"
#include "login/panels/SelectServerPanel.h"
#include "login/panels/waitingPanels.h"
#include "ui/hud/alerts/StartTaskPanel.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleLogin {

class LoginModule : public BaseModule {
  CLASS(LoginModule, BaseModule);
  void Init() override;
};
DESCRIBE(LoginModule)

void LoginModule::Init() {
  SCRIPTED(Init);
  AddPanel<LoginPanel>(PanelName::Login, "Container_LoginPanel", TessikUILayer::LayerUIPanel, kIgnoresBackKey);
  AddPanel<CreateRolePanel>(PanelName::CreateRole, "Container_CreateRolePanel", TessikUILayer::LayerUINotice);
  AddPanel<SelectRolePanel>(PanelName::SelectRole, "Container_SelectRolePanel", TessikUILayer::LayerUINotice);
  AddPanel<SelectServerPanel>(PanelName::Server, "Container_SelectServerPanel", TessikUILayer::LayerUINotice);
  AddPanel<NoticePanel>(PanelName::Notice, "Container_NoticePanel", TessikUILayer::LayerUINotice);
  // The waiting panel of the login uses the container named for reconnecting and lies in that
  // layer, apart from the other panels.
  AddPanel<LoginWaitPanel>(PanelName::LoginWait, "Container_ReconnectingPanel", TessikUILayer::LayerReconnect);
  // This panel's class comes from the namespace of another module, yet it is registered here.
  AddPanel<ModuleMainUI::StartTaskPanel>(PanelName::StartTask, "Container_StartTaskPanel", TessikUILayer::LayerAlert);
}

}  // namespace ModuleLogin
