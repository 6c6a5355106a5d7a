#pragma once
#include "net/Entity.h"

namespace script {
class LuaTable;
}

// Whatever can fight or is shown as a character.
class EntityCreature : public Entity {
  CLASS(EntityCreature, Entity);
  FIELD(0, Ref<script::LuaTable>, luaScritp);  // its object in the scripts; may be none

  uint16_t level() const { return level_; }
  void level(uint16_t value);
  SET_FIELD(uint16_t, level);
};
