/*
 * Keeps the investments in a map and the days of the monthly one in a list.
 */
#pragma once
#include "features/market/Investment.h"
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The player's investments.
class InvestmentDataManager : public Object {
  CLASS(InvestmentDataManager, Object);
  // Made together with the object, so it starts as an empty map and not as null.
  FIELD(0, Ref<ById<Ref<Investment>>>, InvestmentDic, make<ById<Ref<Investment>>>());  // by function
  FIELD(0, std::vector<Ref<MonthInvestmentData>>, MonthInvestmentDataList);
};

}  // namespace Modules::Data

using Modules::Data::InvestmentDataManager;
