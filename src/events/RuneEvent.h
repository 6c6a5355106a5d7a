#pragma once
#include "events/Event.h"

namespace Modules::Events {

class RuneEvent : public Object {
  CLASS(RuneEvent, Object);
  UNTYPED_EVENT(SELECT_RUNE_QUALITY, "RuneEvent_SELECT_RUNE_QUALITY");
  UNTYPED_EVENT(INLAY_RUNE_SUCCESS, "RuneEvent_INLAY_RUNE_SUCCESS");
  UNTYPED_EVENT(DECOMPOSE_RUNE_SUCCESS, "RuneEvent_DECOMPOSE_RUNE_SUCCESS");
};

}  // namespace Modules::Events

using Modules::Events::RuneEvent;
