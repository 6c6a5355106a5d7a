/*
 * Keeps the two buttons and the glow of one challenge in step with the id the player has finished
 * and with whether the entry was pressed.
 */
#include "ui/hud/main/MainLineAccelerateView.h"

#include "core/ExtensionUtil.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(MainLineAccelerateView)

void MainLineAccelerateView::OnEnable() {
  listen(MainUIEvents::REFRESH_MAINLINE_ACCELERATE_EFFECT, &MainLineAccelerateView::UpdateParticle);
  hud::watchPlayer(this, {"fight_force"}, &MainLineAccelerateView::UpdateParticle);
  RefreshInfo();
}

void MainLineAccelerateView::Visible(bool visible) {
  SETTER(Visible, visible);
  if (visible)
    SetData();
  else
    node().active(false);
}

// Equality, not order: only the row whose id is the player's present finish_challege_id counts as
// won.
bool MainLineAccelerateView::isWon() const { return int32_t(PlayerAvatar::Player()->finish_challege_id) == cfg->id(); }

void MainLineAccelerateView::OnClick() {
  SCRIPTED(OnClick);
  ExtensionUtil::Show(PanelName::ChallengeBossPhantomTips, cfg);
  wasPressed_ = true;
}

void MainLineAccelerateView::CallBack(Handle<eng::Node> go) {
  SCRIPTED(CallBack, go);
  if (!cfg) return;
  challenge_.show(!isWon());
  look_.show(isWon());
}

void MainLineAccelerateView::UpdateParticle() {
  SCRIPTED(UpdateParticle);
  if (!cfg) return;
  const bool glows = !isWon() && !wasPressed_;
  if (!glows) glow_->Stop();
  // is_playing holds the state of the last call, so repeated events do not restart an effect that
  // is already running.
  if (glows && !is_playing) glow_->Play(true, true);
  is_playing = glows;
}

void MainLineAccelerateView::SetData() { SCRIPTED(SetData); }

void MainLineAccelerateView::RefreshInfo() { SCRIPTED(RefreshInfo); }

}  // namespace ModuleMainUI
