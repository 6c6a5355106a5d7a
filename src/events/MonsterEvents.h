#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MonsterEvents : public Object {
  CLASS(MonsterEvents, Object);
  UNTYPED_EVENT(ON_ENTER_WORLD, "ON_ENTER_WORLD");
  UNTYPED_EVENT(ON_LEAVE_WORLD, "ON_LEAVE_WORLD");
  UNTYPED_EVENT(ON_DEATH, "ON_DEATH");
};

}  // namespace Modules::Events

using Modules::Events::MonsterEvents;
