#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Takes what the server says about the picking of its drops.
class DropItemManager : public Object, public Singleton<DropItemManager> {
  CLASS(DropItemManager, Object);
  void PickupItemResp(uint16_t ecode, uint32_t entityId);  // only the scripts give it a body
  void PickupItemNotify(uint32_t entityId, uint32_t pickerId);
  void PickingServerItemResp(uint16_t ecode, uint32_t entityId);  // whether the bar may run
  uint32_t barAskedFor = 0;  // the drop of the latest bar; 0 when a script has asked
};
