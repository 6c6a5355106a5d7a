#include "world/player/PlayerAvatar.h"

#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "net/TessikWorld.h"

DESCRIBE(PlayerAvatar)

Ref<PlayerAvatar> PlayerAvatar::Player() {
  STATIC_GETTER(PlayerAvatar, Player);
  return cast<PlayerAvatar>(TessikWorld::Player());
}

void PlayerAvatar::home_tired(uint32_t value) {
  home_tired_ = value;
  if (value == 0) EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossListInBattle);
}

void PlayerAvatar::ChangeAttr(int32_t, float, bool) { NOT_YET(); }
void PlayerAvatar::OnActionResp(uint16_t, uint16_t, const Ref<LuaTable>&) { NOT_YET(); }
void PlayerAvatar::dropFindPathComponent() { NOT_YET(); }
