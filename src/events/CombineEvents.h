/*
 * Names the events of equipment selection and combining, with results reported as separate success
 * and failure events.
 */
#pragma once
#include "events/Event.h"

class BaseItemInfo;

namespace Modules::Events {

class CombineEvents : public Object {
  HEADER_CLASS(CombineEvents, Object);
  EVENT(COMBINE_SUCCESS, "CombineEvents_COMBINE_SUCCESS", uint32_t);
  EVENT(COMBINE_FAILED, "CombineEvents_COMBINE_FAILED", uint32_t);
  EVENT(SELECT_EQUIP_PART, "CombineEvents_SELECT_EQUIP_PART", int32_t);
  EVENT(TAKE_OFF, "CombineEvents_TAKE_OFF", Ref<BaseItemInfo>);
  EVENT(SELECT_EQUIP, "CombineEvents_SELECT_EQUIP", int32_t);
  // The number comes first, then the item; TAKE_OFF passes the item alone, so one handler cannot
  // serve both.
  EVENT(PUT_ON, "CombineEvents_PUT_ON", int32_t, Ref<BaseItemInfo>);
  EVENT(CAN_COMBINE_TIPS, "CombineEvents_CAN_COMBINE_TIPS");
  // This text and the two below carry no class prefix, so they must stay unique among the events
  // of all classes.
  EVENT(EQUIP_CAN_COMBINE_TIPS, "EQUIP_CAN_COMBINE_TIPS");
  UNTYPED_EVENT(Update_Currency, "Update_Currency");
  EVENT(On_Click_FirstTab, "On_Click_FirstTab");
};

}  // namespace Modules::Events

using Modules::Events::CombineEvents;
