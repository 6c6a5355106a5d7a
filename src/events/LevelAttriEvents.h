#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LevelAttriEvents : public Object {
  CLASS(LevelAttriEvents, Object);
  UNTYPED_EVENT(ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO, "LevelAttriEvents_ACTION_LEVEL_QUERY_AVATAR_SIMPLE_INFO");
};

}  // namespace Modules::Events

using Modules::Events::LevelAttriEvents;
