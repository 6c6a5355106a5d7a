#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Picking things up.
class DropItemManager : public Object, public Singleton<DropItemManager> {
  CLASS(DropItemManager, Object);
  void PickupItemResp(uint16_t ecode, uint32_t entityId);
  void PickupItemNotify(uint32_t entityId, uint32_t pickerId);
  void PickingServerItemResp(uint16_t ecode, uint32_t entityId);
};
