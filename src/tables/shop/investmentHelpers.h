#pragma once
#include "tables/shop/investmentTables.h"

// Without their row all answer 0 or none.
namespace GameData {

class investment_plan_helper : public Object {
  CLASS(investment_plan_helper, Object);
  static Ref<investment_plan> GetConfig(int32_t investmentId);
};

class investment_type_helper : public Object {
  CLASS(investment_type_helper, Object);
  static Ref<investment_type> GetConfig(int32_t investmentTypeId);
  static int32_t GetFunctionId(int32_t investmentTypeId);
};

// The bound diamonds that the monthly investment pays at once, and every day.
class month_investment_helper : public Object {
  CLASS(month_investment_helper, Object);
  static int32_t GetRebackImmediateBindDiamond();
  static int32_t GetRebackDailyBindDiamond();
};

}  // namespace GameData
