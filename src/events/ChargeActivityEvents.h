/*
 * Names one event without arguments, so listeners must fetch the changed status themselves.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ChargeActivityEvents : public Object {
  HEADER_CLASS(ChargeActivityEvents, Object);
  EVENT(FirstChargeStatusChange, "ChargeActivityEvents_FirstChargeStatusChange");
};

}  // namespace Modules::Events

using Modules::Events::ChargeActivityEvents;
