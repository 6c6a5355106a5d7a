#pragma once
#include "kernel/Type.h"

// The player's skills.
class SpellData : public Object {
  CLASS(SpellData, Object);
  int32_t spirit() const;
  void UpdatePlayerSkill();
  void RemoveEventListener();
};
