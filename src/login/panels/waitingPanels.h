#pragma once
#include "ui/panels/BasePanel.h"

// Covers the screen with a text and a turning picture.
class WaitingPanel : public BasePanel {
  CLASS(WaitingPanel, BasePanel);
  explicit WaitingPanel(int32_t textId)
      : text_(this, "Container_duanxianchonglianzhong/Label_txtjiazaizhong", textId) {}
  void OnCreate() override;
  void update() override;

 private:
  Caption text_;
  Child<eng::Image> spinner_{this, "Container_duanxianchonglianzhong/Image_jiazai"};
};

namespace ModuleLogin {

// Shows for as long as LoginManager::isLoging.
class LoginWaitPanel : public WaitingPanel {
  CLASS(LoginWaitPanel, WaitingPanel);
  LoginWaitPanel() : WaitingPanel(2065) {}
};

}  // namespace ModuleLogin

namespace ModuleReconnect {

// Shows while the connection is being restored. The player lets go of his targets.
class ReconnectPanel : public WaitingPanel {
  CLASS(ReconnectPanel, WaitingPanel);
  ReconnectPanel() : WaitingPanel(2056) {}
  void OnShow(const Value& data) override;
};

}  // namespace ModuleReconnect
