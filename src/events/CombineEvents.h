#pragma once
#include "events/Event.h"

namespace Modules::Events {

class CombineEvents : public Object {
  CLASS(CombineEvents, Object);
  UNTYPED_EVENT(COMBINE_SUCCESS, "CombineEvents_COMBINE_SUCCESS");
  UNTYPED_EVENT(COMBINE_FAILED, "CombineEvents_COMBINE_FAILED");
  UNTYPED_EVENT(SELECT_EQUIP_PART, "CombineEvents_SELECT_EQUIP_PART");
  UNTYPED_EVENT(TAKE_OFF, "CombineEvents_TAKE_OFF");
  UNTYPED_EVENT(SELECT_EQUIP, "CombineEvents_SELECT_EQUIP");
  UNTYPED_EVENT(PUT_ON, "CombineEvents_PUT_ON");
  EVENT(CAN_COMBINE_TIPS, "CombineEvents_CAN_COMBINE_TIPS");
  EVENT(EQUIP_CAN_COMBINE_TIPS, "EQUIP_CAN_COMBINE_TIPS");
  UNTYPED_EVENT(Update_Currency, "Update_Currency");
  UNTYPED_EVENT(On_Click_FirstTab, "On_Click_FirstTab");
};

}  // namespace Modules::Events

using Modules::Events::CombineEvents;
