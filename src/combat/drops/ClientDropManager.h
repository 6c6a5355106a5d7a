#pragma once
#include "kernel/List.h"
#include "protocol/spaceEvents.h"

// Throws loot around the place where it fell.
class ClientDropManager : public Object {
  CLASS(ClientDropManager, Object);
  void CreateEntityList(const Ref<List<Ref<PbClientEntity>>>& itemList, float x, float z, bool isServerItem);
};
