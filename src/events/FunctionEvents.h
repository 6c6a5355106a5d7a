#pragma once
#include "events/Event.h"

namespace Modules::Events {

class FunctionEvents : public Object {
  CLASS(FunctionEvents, Object);
  UNTYPED_EVENT(ON_NOTICE_CHANGE, "FunctionEvents_onNoticeChange");
  UNTYPED_EVENT(ON_PARTICLE_VISIBLE_CHANGE, "FunctionEvents_onParticleVisibleChange");
};

}  // namespace Modules::Events

using Modules::Events::FunctionEvents;
