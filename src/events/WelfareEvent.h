/*
 * Names the events of welfare: sharing, level rewards, praying, notices and the binding of a
 * mobile. The binding has two info updates: one brings a PbBindMobileInfo, the one for HTTP states
 * no types.
 */
#pragma once
#include "events/Event.h"
#include "protocol/welfare.h"

namespace Modules::Events {

class WelfareEvent : public Object {
  HEADER_CLASS(WelfareEvent, Object);
  // The string has no class prefix, so it has to be unique without one.
  EVENT(DOCKING_SHARE, "DOCKING_SHARE", std::string);
  EVENT(LEVEL_REWARD_UPDATE, "WelfareEvent_LEVEL_REWARD_UPDATE", int32_t);
  EVENT(PRAY_INFO_UPDATE, "WelfareEvent_PRAY_INFO_UPDATE");
  EVENT(PRAY_AWARD_UPDATE, "WelfareEvent_PRAY_AWARD_UPDATE", int32_t);  // how good it was
  EVENT(NOTICE_REWARD_STATUS_UPDATE, "WelfareEvent_NOTICE_REWARD_STATUS_UPDATE");
  EVENT(BIND_MOBILE_INFO_UPDATE, "WelfareEvent_BIND_MOBILE_INFO_UPDATE", Ref<PbBindMobileInfo>);
  EVENT(BIND_MOBILE_GET_ACTIVATE_CODE, "WelfareEvent_BIND_MOBILE_GET_ACTIVATE_CODE");
  // A bare signal: what was entered doesn't come along.
  EVENT(BIND_MOBILE_ON_CLICK_COMMIT, "WelfareEvent_BIND_MOBILE_ON_CLICK_COMMIT");
  UNTYPED_EVENT(BIND_MOBILE_INFO_UPDATE_HTTP, "WelfareEvent_BIND_MOBILE_INFO_UPDATE_HTTP");
  UNTYPED_EVENT(BIND_MOBILE_SIGN_RESP, "WelfareEvent_BIND_MOBILE_SIGN_RESP");
};

}  // namespace Modules::Events

using Modules::Events::WelfareEvent;
