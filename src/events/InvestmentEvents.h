#pragma once
#include "events/Event.h"

namespace Modules::Events {

class InvestmentEvents : public Object {
  CLASS(InvestmentEvents, Object);
  UNTYPED_EVENT(MonthInvestmentUpdate, "InvestmentEvents_MonthInvestmentUpdate");
  UNTYPED_EVENT(MonthInvestmentStatusChanged, "InvestmentEvents_MonthInvestmentStatusChanged");
  UNTYPED_EVENT(InvestmentUpdate, "InvestmentEvents_InvestmentUpdate");
  UNTYPED_EVENT(InvestmentLevelChanged, "InvestmentEvents_InvestmentLevelChanged");
};

}  // namespace Modules::Events

using Modules::Events::InvestmentEvents;
