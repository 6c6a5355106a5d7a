/*
 * Names the events of runes: a selected quality, with an int32_t and a bool, and two successes
 * that carry nothing.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class RuneEvent : public Object {
  HEADER_CLASS(RuneEvent, Object);
  EVENT(SELECT_RUNE_QUALITY, "RuneEvent_SELECT_RUNE_QUALITY", int32_t, bool);
  EVENT(INLAY_RUNE_SUCCESS, "RuneEvent_INLAY_RUNE_SUCCESS");
  EVENT(DECOMPOSE_RUNE_SUCCESS, "RuneEvent_DECOMPOSE_RUNE_SUCCESS");
};

}  // namespace Modules::Events

using Modules::Events::RuneEvent;
