#pragma once
#include "net/Entity.h"

// Something that lies on the ground.
class EntityDropItemBase : public Entity {
  CLASS(EntityDropItemBase, Entity);
  FIELD(0, int32_t, type_id);
  FIELD(0, uint32_t, belongAvatar);
};

// One that can be locked and picked up.
class EntityDropItem : public EntityDropItemBase {
  CLASS(EntityDropItem, EntityDropItemBase);
  virtual bool CanBePicked(uint32_t pickerId, bool showMsg);
  bool IsPickingByCurrentPicker(uint32_t pickerId) const;
  void AddLockEffect();
  void DeleteLockEffect();
};
