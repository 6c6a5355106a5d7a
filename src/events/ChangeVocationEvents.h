/*
 * Names two typed events on vocation updates, of which the stage update carries no value for its
 * listeners.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ChangeVocationEvents : public Object {
  HEADER_CLASS(ChangeVocationEvents, Object);
  EVENT(VOCATION_INFO_UPDATE, "ChangeVocationEvents_VOCATION_INFO_UPDATE", int32_t);
  EVENT(VOCATION_STAGE_UPDATE, "ChangeVocationEvents_VOCATION_STAGE_UPDATE");
};

}  // namespace Modules::Events

using Modules::Events::ChangeVocationEvents;
