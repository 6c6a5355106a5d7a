/*
 * Names the event that hands over a simple avatar record. It goes as a Ref, so the listeners share
 * one object.
 */
#pragma once
#include "events/Event.h"
#include "protocol/avatars.h"

namespace Modules::Events {

class LevelAttriEvents : public Object {
  HEADER_CLASS(LevelAttriEvents, Object);
  EVENT(ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, "LevelAttriEvents_ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO",
        Ref<PbSimpleAvatarInfo>);
};

}  // namespace Modules::Events

using Modules::Events::LevelAttriEvents;
