/*
 * Names the events of seals: selections, which carry an int32_t, and updates and a refusal, which
 * carry nothing.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SealEvent : public Object {
  HEADER_CLASS(SealEvent, Object);
  EVENT(SELECT_SEAL_QUALITY, "SealEvent_SELECT_SEAL_QUALITY", int32_t);
  EVENT(SELECT_SEAL_STAIRS, "SealEvent_SELECT_SEAL_STAIRS", int32_t);
  EVENT(SEAL_SUIT_INFO_UPDATE, "SealEvent_SEAL_SUIT_INFO_UPDATE");
  EVENT(SEAL_SOUL_INFO_UPDATE, "SealEvent_SEAL_SOUL_INFO_UPDATE");
  // Unlike its neighbours, it has a string without the SealEvent_ prefix.
  EVENT(SEAL_INTENSIFY_UPDATE, "SEAL_INTENSIFY_UPDATE");
  EVENT(INTENSIFY_REFUSED, "SealEvent_INTENSIFY_REFUSED");
};

}  // namespace Modules::Events

using Modules::Events::SealEvent;
