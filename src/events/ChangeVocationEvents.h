#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ChangeVocationEvents : public Object {
  CLASS(ChangeVocationEvents, Object);
  UNTYPED_EVENT(VOCATION_INFO_UPDATE, "ChangeVocationEvents_VOCATION_INFO_UPDATE");
  UNTYPED_EVENT(VOCATION_STAGE_UPDATE, "ChangeVocationEvents_VOCATION_STAGE_UPDATE");
};

}  // namespace Modules::Events

using Modules::Events::ChangeVocationEvents;
