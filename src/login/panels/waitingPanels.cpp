/*
 * Places and turns the waiting picture, and clears the player's targets before the reconnect panel
 * shows.
 */
#include "login/panels/waitingPanels.h"

#include "engine/time.h"
#include "ui/dialogs/MessageBoxData.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(WaitingPanel, ModuleLogin::LoginWaitPanel, ModuleReconnect::ReconnectPanel)

void WaitingPanel::OnCreate() {
  text_->align(int32_t(TextAlignment::UpperCenter));
  spinner_.node().rect()->pivot({0.5f, 1.0f / 3});
  spinner_.node().localPos({22.5f, -18, 0});
}

// One turn a second, whatever the frame rate: a frame of 0.05 s turns it by 18 degrees.
void WaitingPanel::update() { spinner_.node().turn({0, 0, -360 * eng::delta()}); }

void ModuleReconnect::ReconnectPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  if (const Ref<PlayerAvatar> player = PlayerAvatar::Player()) {
    player->lock_target_id(0);
    player->SetLockDropItemId(0, false);
  }
  BasePanel::OnShow(data);
}
