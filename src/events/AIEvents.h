#pragma once
#include "events/Event.h"

namespace Modules::Events {

class AIEvents : public Object {
  HEADER_CLASS(AIEvents, Object);
  EVENT(AIEvents_OnAIMove, "AIEvents_OnAIMove", uint32_t);  // who has set out
};

}  // namespace Modules::Events

using Modules::Events::AIEvents;
