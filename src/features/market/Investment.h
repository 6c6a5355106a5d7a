#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// One kind of investment.
class Investment : public Object {
  CLASS(Investment, Object);
  FIELD(0, int32_t, InvestmentTypeFunctionId);
};

// One day of the monthly investment.
class MonthInvestmentData : public Object {
  CLASS(MonthInvestmentData, Object);
  FIELD(0, int32_t, Status);
};

}  // namespace Modules::Data

using Modules::Data::Investment;
using Modules::Data::MonthInvestmentData;
