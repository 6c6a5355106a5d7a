#include "combat/drops/ClientDropManager.h"

#include "kernel/notYet.h"

DESCRIBE(ClientDropManager)

void ClientDropManager::CreateEntityList(const Ref<List<Ref<PbClientEntity>>>&, float, float, bool) { NOT_YET(); }
