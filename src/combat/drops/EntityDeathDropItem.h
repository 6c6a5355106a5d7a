#pragma once
#include "combat/drops/EntityDropItem.h"

// Loot that exists only on this client.
class EntityDeathDropItem : public EntityDropItemBase {
  CLASS(EntityDeathDropItem, EntityDropItemBase);
  FIELD(0, int32_t, itemCount);
  FIELD(0, int32_t, pickType);
  FIELD(0, bool, isServerItem);
  FIELD(0, bool, picked);
  void PickConfirm();
};
