/*
 * Names the event for an update of all war spirit information, without stating argument types.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class WarSpiritEvent : public Object {
  CLASS(WarSpiritEvent, Object);
  UNTYPED_EVENT(UpdateAllInfo, "WarSpiritEvent_UpdateAllInfo");
};

}  // namespace Modules::Events

using Modules::Events::WarSpiritEvent;
