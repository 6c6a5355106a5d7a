/*
 * Names one event, a bare signal: it carries no argument that says what was asked for.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class PriceEvents : public Object {
  HEADER_CLASS(PriceEvents, Object);
  EVENT(ACTION_GET_PRICE_BUY_COUNT, "PriceEvents_ACTION_GET_PRICE_BUY_COUNT");
};

}  // namespace Modules::Events

using Modules::Events::PriceEvents;
