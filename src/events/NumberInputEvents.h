/*
 * Names the events for a number being entered and confirmed. Both carry it as a double, which is
 * exact for whole numbers up to 2^53.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class NumberInputEvents : public Object {
  HEADER_CLASS(NumberInputEvents, Object);
  EVENT(NUMBER_INPUT, "NumberInputEvents_NUMBER_INPUT", double);
  EVENT(NUMBER_COMFIRM, "NumberInputEvents_NUMBER_COMFIRM", double);
};

}  // namespace Modules::Events

using Modules::Events::NumberInputEvents;
