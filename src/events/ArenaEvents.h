#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ArenaEvents : public Object {
  CLASS(ArenaEvents, Object);
  UNTYPED_EVENT(UPDATE_ARENA_INFO, "ArenaEvents_UPDATE_ARENA_INFO");
  UNTYPED_EVENT(UPDATE_ARENA_PLAYER_LIST, "ArenaEvents_UPDATE_ARENA_PLAYER_LIST");
  UNTYPED_EVENT(UPDATE_ARENA_CHALLENGE_TIME, "ArenaEvents_UPDATE_ARENA_CHALLENGE_TIME");
  UNTYPED_EVENT(UPDATE_ARENA_CHALLENGE_RESULT, "ArenaEvents_UPDATE_ARENA_CHALLENGE_RESULT");
};

}  // namespace Modules::Events

using Modules::Events::ArenaEvents;
