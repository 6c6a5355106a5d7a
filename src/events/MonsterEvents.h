/*
 * Names the events of entering the world, leaving it and dying, each with a uint32_t. Their
 * strings have no class prefix, so they have to be unique without one.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MonsterEvents : public Object {
  HEADER_CLASS(MonsterEvents, Object);
  EVENT(ON_ENTER_WORLD, "ON_ENTER_WORLD", uint32_t);
  EVENT(ON_LEAVE_WORLD, "ON_LEAVE_WORLD", uint32_t);
  EVENT(ON_DEATH, "ON_DEATH", uint32_t);
};

}  // namespace Modules::Events

using Modules::Events::MonsterEvents;
