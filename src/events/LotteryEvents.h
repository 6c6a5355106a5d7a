#pragma once
#include "events/Event.h"

namespace Modules::Events {

class LotteryEvents : public Object {
  CLASS(LotteryEvents, Object);
  UNTYPED_EVENT(RECORD_RESP, "LotteryEvents_RECORD_RESP");
  UNTYPED_EVENT(LOTTERY_UPDATE, "LotteryEvents_LOTTERY_UPDATE");
  UNTYPED_EVENT(LOTTERY_AGAIN, "LotteryEvents_LOTTERY_AGAIN");
};

}  // namespace Modules::Events

using Modules::Events::LotteryEvents;
