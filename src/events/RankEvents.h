/*
 * Names the events of the rankings. All carry a single int32_t, so the compiler can't notice a
 * listener that is registered for the wrong one.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class RankEvents : public Object {
  HEADER_CLASS(RankEvents, Object);
  EVENT(UpdateRankType, "RankEvents_UpdateRankType", int32_t);
  EVENT(UpdateRankSelf, "RankEvents_UpdateRankSelf", int32_t);
  EVENT(ShowTitleDetail, "RankEvents_ShowTitleDetail", int32_t);
};

}  // namespace Modules::Events

using Modules::Events::RankEvents;
