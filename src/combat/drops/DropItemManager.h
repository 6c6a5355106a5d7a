#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Takes what the server says about the picking of its drops.
class DropItemManager : public Object, public Singleton<DropItemManager> {
  CLASS(DropItemManager, Object);
  void PickupItemResp(uint16_t ecode, uint32_t entityId);  // only the scripts give it a body
  void PickupItemNotify(uint32_t entityId, uint32_t pickerId);
  void PickingServerItemResp(uint16_t ecode, uint32_t entityId);  // whether the bar may run
  uint32_t dropOfBar = 0;  // whose bar the main interface shows; 0: none, or the scripts have one of their own
};
