#pragma once
#include "net/Entity.h"

class ACTActor;
class BufferManager;
class StateManager;
namespace script {
class LuaTable;
}

// Whatever can fight or is shown as a character.
class EntityCreature : public Entity {
  CLASS(EntityCreature, Entity);
  FIELD(0, Ref<script::LuaTable>, luaScritp);  // its object in the scripts; may be none

  FIELD(0, Ref<StateManager>, stateManager);
  FIELD(0, Ref<BufferManager>, bufferManager);
  FIELD(0, int32_t, visualFXPriority);
  FIELD(0, int32_t, battleSpirit);
  FIELD(0, bool, mysterious_state_bool);
  FIELD(0, bool, IsSwitchScene2);

  Handle<ACTActor> actor() const { return actor_; }
  void actor(Handle<ACTActor> value) { actor_ = value; }
  SET_FIELD(Handle<ACTActor>, actor);
  virtual bool modelNormalQuality() const { return false; }

  uint16_t level() const { return level_; }
  void level(uint16_t value);
  SET_FIELD(uint16_t, level);
};
