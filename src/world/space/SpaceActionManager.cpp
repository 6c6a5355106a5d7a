#include "world/space/SpaceActionManager.h"

#include "kernel/notYet.h"

DESCRIBE(SpaceActionManager)
void SpaceActionManager::OnEnter() { NOT_YET(); }
void SpaceActionManager::OnExit() { NOT_YET(); }
int32_t SpaceActionManager::CreateAction(int32_t actionId, Vec3 position, uint32_t entityId, bool fromServer) {
  NOT_YET();
  return 0;
}
void SpaceActionManager::TerminateActions(int32_t actionId) { NOT_YET(); }
void SpaceActionManager::TerminateAllActions() { NOT_YET(); }
void SpaceActionManager::AddInspectingCache(int32_t type, int32_t actionId) { NOT_YET(); }
