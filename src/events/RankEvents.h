#pragma once
#include "events/Event.h"

namespace Modules::Events {

class RankEvents : public Object {
  CLASS(RankEvents, Object);
  UNTYPED_EVENT(UpdateRankType, "RankEvents_UpdateRankType");
  UNTYPED_EVENT(UpdateRankSelf, "RankEvents_UpdateRankSelf");
  UNTYPED_EVENT(ShowTitleDetail, "RankEvents_ShowTitleDetail");
};

}  // namespace Modules::Events

using Modules::Events::RankEvents;
