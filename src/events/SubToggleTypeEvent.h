/*
 * Names the event for refreshing a red point, which carries one int32_t.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SubToggleTypeEvent : public Object {
  HEADER_CLASS(SubToggleTypeEvent, Object);
  EVENT(REFRESH_RED_POINT, "SubToggleTypeEvent_REFRESH_RED_POINT", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::SubToggleTypeEvent;
