/*
 * Shows a question at once if its panel is free; while another question holds the panel, it looks
 * again after each second.
 */
#include "ui/dialogs/whenFree.h"

#include "core/time/TimerHeap.h"
#include "ui/panels/PanelManager.h"
#include "world/player/PlayerAvatar.h"

void WhenFree::ask(int32_t panelId, const Callback<void()>& show) {
  constexpr uint32_t kPauseMs = 1000;
  const PanelManager& panels = *PanelManager::Instance();
  // A newer question takes the place of one still waiting.
  TimerHeap::DelTimer(std::exchange(timer_, 0));
  if (!panels.isShownOrAwaited(panelId)) {
    show();
    // Read after show(), so that a repeat of this question is recognised and dropped.
    request_ = panels.requestsFor(panelId);
  } else if (panels.requestsFor(panelId) != request_) {  // the panel asks something else
    timer_ = TimerHeap::AddTimer(kPauseMs, 0, [=, this, player = Handle<PlayerAvatar>(PlayerAvatar::Player())] {
      timer_ = 0;
      if (player && player->isInWorld) ask(panelId, show);
    });
  }
}
