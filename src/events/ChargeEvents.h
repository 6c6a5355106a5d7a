/*
 * Names charge events, typed but for the avatar switch, whose argument types are settled by its
 * first listener.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class ChargeEvents : public Object {
  HEADER_CLASS(ChargeEvents, Object);
  EVENT(RefreshChargeInfoList, "ChargeEvents_RefreshChargeInfoList");
  // A literal may be passed, as it converts to a string that lives through the call.
  EVENT(ACTION_CHARGE_HOT_SWITCH_SIGN_REQ, "ChargeEvents_ACTION_CHARGE_HOT_SWITCH_SIGN_REQ", std::string);
  UNTYPED_EVENT(CHARGE_SWITCH_TOCOMMON_AVATAR, "ChargeEvents_CHARGE_SWITCH_TOCOMMON_AVATAR");
};

}  // namespace Modules::Events

using Modules::Events::ChargeEvents;
