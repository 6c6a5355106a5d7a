#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SubToggleTypeEvent : public Object {
  CLASS(SubToggleTypeEvent, Object);
  UNTYPED_EVENT(REFRESH_RED_POINT, "SubToggleTypeEvent_REFRESH_RED_POINT");
};

}  // namespace Modules::Events

using Modules::Events::SubToggleTypeEvent;
