/*
 * Names two typed events that each pass an int32_t; a 64-bit number does not compile.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class FunctionEvents : public Object {
  HEADER_CLASS(FunctionEvents, Object);
  EVENT(ON_NOTICE_CHANGE, "FunctionEvents_onNoticeChange", int32_t);
  EVENT(ON_PARTICLE_VISIBLE_CHANGE, "FunctionEvents_onParticleVisibleChange", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::FunctionEvents;
