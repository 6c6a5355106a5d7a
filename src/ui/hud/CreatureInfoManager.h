/*
 * A single shared object, reached by Instance() or GetInstance(), through which bars are looked up
 * and removed by entity id.
 */
#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// The bars above the heads of creatures.
class CreatureInfoManager : public Object, public Singleton<CreatureInfoManager> {
  CLASS(CreatureInfoManager, Object);
  static CreatureInfoManager* GetInstance() { return Instance(); }
  void LeaveMap();
  void RemoveCreatureInfo(uint32_t entityId, bool deleteTime);
  bool Has(uint32_t entityId) const;
};
