#include "ui/dialogs/whenFree.h"

#include "core/time/TimerHeap.h"
#include "ui/panels/PanelManager.h"
#include "world/player/PlayerAvatar.h"

void whenFree(int32_t panelId, const Callback<void()>& show) {
  constexpr uint32_t kPauseMs = 1000;
  if (!PanelManager::Instance()->isShownOrAwaited(panelId)) return show();
  TimerHeap::AddTimer(kPauseMs, 0, [=, player = Handle<PlayerAvatar>(PlayerAvatar::Player())] {
    if (player && player->isInWorld) whenFree(panelId, show);
  });
}
