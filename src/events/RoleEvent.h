/*
 * Names the event of a player's level-up, without stating argument types.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class RoleEvent : public Object {
  CLASS(RoleEvent, Object);
  UNTYPED_EVENT(PLAYER_LEVEL_UP, "RoleEvent_PLAYER_LEVEL_UP");
};

}  // namespace Modules::Events

using Modules::Events::RoleEvent;
