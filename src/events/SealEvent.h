#pragma once
#include "events/Event.h"

namespace Modules::Events {

class SealEvent : public Object {
  CLASS(SealEvent, Object);
  UNTYPED_EVENT(SELECT_SEAL_QUALITY, "SealEvent_SELECT_SEAL_QUALITY");
  UNTYPED_EVENT(SELECT_SEAL_STAIRS, "SealEvent_SELECT_SEAL_STAIRS");
  UNTYPED_EVENT(SEAL_SUIT_INFO_UPDATE, "SealEvent_SEAL_SUIT_INFO_UPDATE");
  UNTYPED_EVENT(SEAL_SOUL_INFO_UPDATE, "SealEvent_SEAL_SOUL_INFO_UPDATE");
  UNTYPED_EVENT(SEAL_INTENSIFY_UPDATE, "SEAL_INTENSIFY_UPDATE");
};

}  // namespace Modules::Events

using Modules::Events::SealEvent;
