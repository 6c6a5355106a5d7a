/*
 * Names two convoy task events without arguments; listeners learn that something changed, not
 * what.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ConvoyEvents : public Object {
  HEADER_CLASS(ConvoyEvents, Object);
  EVENT(CONVONY_TASK_INFO_UPDATE, "ConvoyEvents_CONVONY_TASK_INFO_UPDATE");
  EVENT(CONVONY_TASK_PROCESS, "ConvoyEvents_CONVONY_TASK_PROCESS");
};

}  // namespace Modules::Events

using Modules::Events::ConvoyEvents;
