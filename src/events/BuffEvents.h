#pragma once
#include "events/Event.h"

namespace Modules::Events {

class BuffEvents : public Object {
  HEADER_CLASS(BuffEvents, Object);
  EVENT(BUFF_REFRESH, "BuffEvents_REFRESH");
  // The entity, the buff, and whether it was added or removed.
  EVENT(BUFF_REFRESH_WITH_PARAMS, "BuffEvents_BUFF_REFRESH_WITH_PARAMS", uint32_t, uint32_t, uint8_t);
  UNTYPED_EVENT(SET_ENTITY_CLICKED, "BuffEvents_SET_ENTITY_CLICKED");
};

}  // namespace Modules::Events

using Modules::Events::BuffEvents;
