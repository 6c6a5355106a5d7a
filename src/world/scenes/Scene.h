#pragma once
#include "kernel/Type.h"

// A map that was entered.
class Scene : public Object {
  CLASS(Scene, Object);
  void TerminateActions(int32_t actionId);
  int32_t GetInstanceID() const;
  bool isCombatComplete() const;
};
