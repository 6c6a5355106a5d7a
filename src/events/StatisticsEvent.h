/*
 * Names the event for a triggered guide or CG; it states no argument types.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class StatisticsEvent : public Object {
  HEADER_CLASS(StatisticsEvent, Object);
  UNTYPED_EVENT(ON_TRIGGER_GUIDE_OR_CG, "StatisticsEvent_OnTriggerGuideOrCG");
};

}  // namespace Modules::Events

using Modules::Events::StatisticsEvent;
