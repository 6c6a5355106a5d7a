/*
 * Names the events that tell of new mall data. Only the update of the bought number has a typed
 * argument, an int32_t.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MallEvents : public Object {
  HEADER_CLASS(MallEvents, Object);
  UNTYPED_EVENT(MALL_INFO_UPDATE, "MallEvents_MALL_INFO_UPDATE");
  EVENT(MALL_BOUGHT_NUM_UPDATE, "MallEvents_MALL_BOUGHT_NUM_UPDATE", int32_t);
  UNTYPED_EVENT(REFRESH_SHOW_MYSTERY_MALL, "REFRESH_SHOW_MYSTERY_MALL");
};

}  // namespace Modules::Events

using Modules::Events::MallEvents;
