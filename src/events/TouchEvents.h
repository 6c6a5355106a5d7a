#pragma once
#include "events/Event.h"

namespace Modules::Events {

class TouchEvents : public Object {
  HEADER_CLASS(TouchEvents, Object);
  EVENT(ON_TOUCH_ENTITY, "TouchEvents_ON_TOUCH_ENTITY", uint32_t);  // the id of the entity
  EVENT(ON_DOUBLE_TOUCH_ENTITY, "TouchEvents_ON_DOUBLE_TOUCH_ENTITY", uint32_t);  // the id of the entity
  UNTYPED_EVENT(ON_TOUCH_SCREEN, "TouchEvents_ON_TOUCH_SCREEN");
  UNTYPED_EVENT(ON_PRESS_END, "TouchEvents_ON_PRESS_END");
};

}  // namespace Modules::Events

using Modules::Events::TouchEvents;
