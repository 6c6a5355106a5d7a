#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LotteryEvents : public Object {
  CLASS(LotteryEvents, Object);
  UNTYPED_EVENT(RECORD_RESP, "LotteryEvents_RECORD_RESP");
  UNTYPED_EVENT(LOTTERY_UPDATE, "LotteryEvents_LOTTERY_UPDATE");
  EVENT(LOTTERY_AGAIN, "LotteryEvents_LOTTERY_AGAIN", int32_t, bool);  // the button of the last draw; was it free?
};

}  // namespace Modules::Events

using Modules::Events::LotteryEvents;
