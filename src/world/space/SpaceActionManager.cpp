#include "world/space/SpaceActionManager.h"

#include "kernel/notYet.h"

DESCRIBE(SpaceActionManager)
void SpaceActionManager::OnEnter() { NOT_YET(); }
void SpaceActionManager::OnExit() { NOT_YET(); }
int32_t SpaceActionManager::CreateAction(int32_t, Vec3, uint32_t, bool) {
  NOT_YET();
  return 0;
}
void SpaceActionManager::TerminateActions(int32_t) { NOT_YET(); }
void SpaceActionManager::TerminateAllActions() { NOT_YET(); }
void SpaceActionManager::AddInspectingCache(int32_t, int32_t) { NOT_YET(); }
