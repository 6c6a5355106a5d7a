/*
 * Declares the class for vehicle events, which names no event.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class VehicleEvents : public Object {
  CLASS(VehicleEvents, Object);
};

}  // namespace Modules::Events

using Modules::Events::VehicleEvents;
