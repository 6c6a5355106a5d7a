#pragma once
#include "tables/Table.h"

// Investments and what they pay back.
namespace GameData {

// One row per amount that can be invested.
struct investment_plan : LuaConfigData {
  TABLE(investment_plan);
  COLUMN(int32_t, id);
  COLUMN(int32_t, scale);
  COLUMN(int32_t, first_reback);
  COLUMN(LInt, event);
  COLUMN(LInt, rewards_rat);
  COLUMN(int32_t, best_reward);
};

// One row per kind of investment.
struct investment_type : LuaConfigData {
  TABLE(investment_type);
  COLUMN(int32_t, id);
  COLUMN(LInt, investment_plan);
  COLUMN(MInt, condition);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, condition_desc);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, new_function_id);
  COLUMN(LInt, free_reward);
};

// One row per day of the monthly investment.
struct month_investment : LuaConfigData {
  TABLE(month_investment);
  COLUMN(int32_t, id);
  COLUMN(int32_t, day);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, free_reward);
  COLUMN(int32_t, best_reward);
};

}  // namespace GameData
