#pragma once
#include "events/Event.h"

namespace Modules::Events {

class NumberInputEvents : public Object {
  CLASS(NumberInputEvents, Object);
  UNTYPED_EVENT(NUMBER_INPUT, "NumberInputEvents_NUMBER_INPUT");
  UNTYPED_EVENT(NUMBER_COMFIRM, "NumberInputEvents_NUMBER_COMFIRM");
};

}  // namespace Modules::Events

using Modules::Events::NumberInputEvents;
