#pragma once
#include "events/Event.h"
#include "protocol/welfare.h"

namespace Modules::Events {

class LotteryEvents : public Object {
  HEADER_CLASS(LotteryEvents, Object);
  EVENT(RECORD_RESP, "LotteryEvents_RECORD_RESP", Ref<PbLotteryBoardList>);
  EVENT(LOTTERY_UPDATE, "LotteryEvents_LOTTERY_UPDATE", int32_t);
  EVENT(LOTTERY_AGAIN, "LotteryEvents_LOTTERY_AGAIN", int32_t, bool);  // the button of the last draw; was it free?
};

}  // namespace Modules::Events

using Modules::Events::LotteryEvents;
