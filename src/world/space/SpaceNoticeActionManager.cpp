#include "world/space/SpaceNoticeActionManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpaceNoticeActionManager)

void SpaceNoticeActionManager::MoreSpaceActionEventResp(uint32_t mapId, const Bytes& bytes) {
  SCRIPTED(MoreSpaceActionEventResp, mapId, bytes);
  NOT_YET();
}

void SpaceNoticeActionManager::SpaceActionEventResp(uint32_t mapId, const Bytes& bytes) {
  SCRIPTED(SpaceActionEventResp, mapId, bytes);
  NOT_YET();
}

void SpaceNoticeActionManager::SpaceActionEventDebugResp(const Bytes& bytes) {
  SCRIPTED(SpaceActionEventDebugResp, bytes);
  NOT_YET();
}

void SpaceNoticeActionManager::SpaceNoticeActionResp(uint32_t mapId, uint16_t actionId, const Ref<LuaTable>& table) {
  SCRIPTED(SpaceNoticeActionResp, mapId, actionId, table);
  NOT_YET();
}

void SpaceNoticeActionManager::ShowCombatAttri(const Bytes& bytes) {
  SCRIPTED(ShowCombatAttri, bytes);
  NOT_YET();
}

void SpaceNoticeActionManager::AddSystemNotice(const Ref<SystemNoticeData>&) { NOT_YET(); }

void SpaceNoticeActionManager::RemoveSystemNotice(const Ref<SystemNoticeData>&) { NOT_YET(); }
void SpaceNoticeActionManager::ShowSystemNotice() { NOT_YET(); }
