#pragma once
#include "kernel/List.h"

// The platform's service for play at a keyboard: it asks the game which keys do what, and shows that to the player.
// None exists on this machine, so it only keeps who would be asked.

struct InputAction : Object {
  CLASS(InputAction, Object);
  FIELD(0, std::string, label);
  FIELD(0, int32_t, uniqueId);
  FIELD(0, std::vector<int32_t>, keyCodes);  // those of a phone
};
struct InputGroup : Object {
  CLASS(InputGroup, Object);
  FIELD(0, std::string, label);
  FIELD(0, std::vector<Ref<InputAction>>, actions);
};
struct InputMap : Object {
  CLASS(InputMap, Object);
  FIELD(0, std::vector<Ref<InputGroup>>, groups);
  FIELD(0, bool, allowMouseSensitivityAdjustment);
  FIELD(0, bool, invertMouseMovement);
};

struct InputMappingClient {
  Callback<Ref<InputMap>()> provider;  // eng::single<InputMappingClient>() is the one
};
