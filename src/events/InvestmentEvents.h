/*
 * Names the events that report changes of the monthly investment and of the other one. Each update
 * carries an int32_t, while a changed status or level comes without data, so its listener has to
 * look up the new state.
 */
#pragma once
#include "events/Event.h"

namespace Modules::Events {

class InvestmentEvents : public Object {
  HEADER_CLASS(InvestmentEvents, Object);
  EVENT(MonthInvestmentUpdate, "InvestmentEvents_MonthInvestmentUpdate", int32_t);
  EVENT(MonthInvestmentStatusChanged, "InvestmentEvents_MonthInvestmentStatusChanged");
  EVENT(InvestmentUpdate, "InvestmentEvents_InvestmentUpdate", int32_t);
  EVENT(InvestmentLevelChanged, "InvestmentEvents_InvestmentLevelChanged");
};

}  // namespace Modules::Events

using Modules::Events::InvestmentEvents;
