/*
 * Names the events of the arena, of which only the challenge result declares a value.
 */
#pragma once
#include "events/Event.h"

// Naming the struct is enough for the Ref below; code that reads its fields needs the full
// definition.
struct PbArenaChallengeResp;

namespace Modules::Events {

class ArenaEvents : public Object {
  HEADER_CLASS(ArenaEvents, Object);
  EVENT(UPDATE_ARENA_INFO, "ArenaEvents_UPDATE_ARENA_INFO");
  EVENT(UPDATE_ARENA_PLAYER_LIST, "ArenaEvents_UPDATE_ARENA_PLAYER_LIST");
  EVENT(UPDATE_ARENA_CHALLENGE_TIME, "ArenaEvents_UPDATE_ARENA_CHALLENGE_TIME");
  EVENT(UPDATE_ARENA_CHALLENGE_RESULT, "ArenaEvents_UPDATE_ARENA_CHALLENGE_RESULT", Ref<PbArenaChallengeResp>);
};

}  // namespace Modules::Events

using Modules::Events::ArenaEvents;
