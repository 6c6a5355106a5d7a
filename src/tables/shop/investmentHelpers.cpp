/*
 * Looks up investment plans and types by id, and reads the two returns of the monthly investment
 * from fixed rows of its table.
 */
#include "tables/shop/investmentHelpers.h"

#include "tables/rules.h"

namespace GameData {

DESCRIBE(investment_plan_helper, investment_type_helper, month_investment_helper)

BY_ID(investment_plan_helper, GetConfig, investment_plan::table[id])
BY_ID(investment_type_helper, GetConfig, investment_type::table[id])
BY_ROW(investment_type_helper, GetFunctionId, GetConfig, row->new_function_id(), 0)

static int32_t monthlyReturnOf(int32_t id) {
  // The lookup goes by id, not by the day column: row 1 holds what is paid at once, and row 2
  // alone stands for the daily amount.
  const auto row = month_investment::table[id];
  return row ? row->rewards() : 0;
}
int32_t month_investment_helper::GetRebackImmediateBindDiamond() {
  SCRIPTED_STATIC(month_investment_helper, GetRebackImmediateBindDiamond);
  return monthlyReturnOf(1);
}
int32_t month_investment_helper::GetRebackDailyBindDiamond() {
  SCRIPTED_STATIC(month_investment_helper, GetRebackDailyBindDiamond);
  return monthlyReturnOf(2);
}

}  // namespace GameData
