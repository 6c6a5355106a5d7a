#pragma once
#include "events/Event.h"

namespace Modules::Events {

class DramaEvents : public Object {
  CLASS(DramaEvents, Object);
  UNTYPED_EVENT(DRAMA_END, "DRAMA_END");
};

}  // namespace Modules::Events

using Modules::Events::DramaEvents;
