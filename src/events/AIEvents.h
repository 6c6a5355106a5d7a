#pragma once
#include "events/Event.h"

namespace Modules::Events {

class AIEvents : public Object {
  CLASS(AIEvents, Object);
  UNTYPED_EVENT(AIEvents_OnAIMove, "AIEvents_OnAIMove");
};

}  // namespace Modules::Events

using Modules::Events::AIEvents;
