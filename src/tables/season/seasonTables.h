/*
 * Declares the rows of the season tables: calendar, settings at the start, goals, rewards and
 * effects on the season's icon. Each struct stands for one table, and each COLUMN gives a cell its
 * type and the accessor by which it is read. Of these tables, seasonHelpers.cpp reads
 * cross_territory_season_icon_effect and season_reward. TABLES in seasonTables.cpp names the same
 * structs.
 */
#pragma once
#include "tables/Table.h"

// Seasons across servers.
namespace GameData {

struct cross_territory_season_icon_effect : LuaConfigData {
  TABLE(cross_territory_season_icon_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, condition_type);  // 1: levels, 2: DDHHMM of the season, 3: HHMM of each day
  // What the numbers mean depends on condition_type. One row may hold several, and each becomes a
  // level or a window of its own: with type 3, 0830 and 2000 give two windows a day.
  COLUMN(LInt, condition);
  COLUMN(Text, effect_path);
  COLUMN(int32_t, pre_add_time);  // seconds before that moment
  // Also decides whether a window is already over when the list is built.
  COLUMN(int32_t, effect_time);   // and after it
  COLUMN(int32_t, effect_delete_con);
};

// Has the same columns as the first table, but is a type of its own, so the helper, which takes
// rows of the first, can't be given these.
struct cross_territory2_season_icon_effect : LuaConfigData {
  TABLE(cross_territory2_season_icon_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, condition_type);
  COLUMN(LInt, condition);
  COLUMN(Text, effect_path);
  COLUMN(int32_t, pre_add_time);
  COLUMN(int32_t, effect_time);
  COLUMN(int32_t, effect_delete_con);
};

// A column that is changed in one of the four icon tables has to be changed in the others too if
// they are to stay alike.
struct cross_territory3_season_icon_effect : LuaConfigData {
  TABLE(cross_territory3_season_icon_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, condition_type);
  COLUMN(LInt, condition);
  COLUMN(Text, effect_path);
  COLUMN(int32_t, pre_add_time);
  COLUMN(int32_t, effect_time);
  COLUMN(int32_t, effect_delete_con);
};

// Still the same columns in the same order as in the first table.
struct cross_territory4_season_icon_effect : LuaConfigData {
  TABLE(cross_territory4_season_icon_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, condition_type);
  COLUMN(LInt, condition);
  COLUMN(Text, effect_path);
  COLUMN(int32_t, pre_add_time);
  COLUMN(int32_t, effect_time);
  COLUMN(int32_t, effect_delete_con);
};

struct season : LuaConfigData {
  TABLE(season);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // A list of numbers, while the start and stop times of season_initialization are text.
  COLUMN(LInt, open_date);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, icon);
};

// Its open_day is a list as well, so one entry can hold more than one number.
struct season_calendar : LuaConfigData {
  TABLE(season_calendar);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, open_day);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, des);
  COLUMN(K, time);
  COLUMN(int32_t, lingdi_mode);
};

// Mixes forms of time: the time column holds numbers, the opening, closing and reward times are
// text that has to be parsed before it can be compared.
struct season_initialization : LuaConfigData {
  TABLE(season_initialization);
  COLUMN(int32_t, id);
  COLUMN(int32_t, conditions);
  COLUMN(NInt, time);
  COLUMN(int32_t, inherit_ratio_id);
  COLUMN(int32_t, mode);
  COLUMN(Text, start_time);
  COLUMN(Text, stop_time);
  COLUMN(NInt, show_cloths_id);
  COLUMN(NInt, issue_id);
  COLUMN(Text, qilingtower_opentime);
  COLUMN(Text, qilingtower_overtime);
  COLUMN(Text, fenglingtower_opentime);
  COLUMN(Text, fenglingtower_overtime);
  COLUMN(NInt, legion_attach_issue_id);
  COLUMN(Text, reward2_time);
  COLUMN(NInt, war_spirit_introduce);
  COLUMN(LInt, active_war_spirit);
  COLUMN(NInt, legion_attach_issue2_id);
  COLUMN(Text, reward_time);
};

// Differs from season_initialization in that it has no reward_time; the other columns are the
// same, in a slightly different order.
struct season_initialization2 : LuaConfigData {
  TABLE(season_initialization2);
  COLUMN(int32_t, id);
  COLUMN(int32_t, conditions);
  COLUMN(NInt, time);
  COLUMN(int32_t, mode);
  COLUMN(Text, start_time);
  COLUMN(Text, stop_time);
  COLUMN(int32_t, inherit_ratio_id);
  COLUMN(NInt, show_cloths_id);
  COLUMN(NInt, issue_id);
  COLUMN(Text, qilingtower_opentime);
  COLUMN(Text, qilingtower_overtime);
  COLUMN(Text, fenglingtower_opentime);
  COLUMN(Text, fenglingtower_overtime);
  COLUMN(NInt, legion_attach_issue_id);
  COLUMN(Text, reward2_time);
  COLUMN(LInt, active_war_spirit);
  COLUMN(NInt, war_spirit_introduce);
  COLUMN(NInt, legion_attach_issue2_id);
};

struct season_history_goal : LuaConfigData {
  TABLE(season_history_goal);
  COLUMN(int32_t, id);
  COLUMN(int32_t, next);
  COLUMN(int32_t, name);
  // A list here, where season_calendar has a single number under the same name.
  COLUMN(LInt, des);
  COLUMN(Text, event);
  COLUMN(int32_t, reward);
};

struct season_reward : LuaConfigData {
  TABLE(season_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, season_id);
  // The lowest and highest grade, both included: 3 and 5 cover grades 3, 4 and 5. With fewer than
  // two numbers the row fits no grade.
  COLUMN(LInt, grade);
  // GetRewardId gives 0 for no row, so a 0 in this cell reads as no reward.
  COLUMN(int32_t, reward);
};

// Has two reward columns for a range and no rank_type, unlike season_manor_week_reward.
struct season_rank_reward : LuaConfigData {
  TABLE(season_rank_reward);
  COLUMN(int32_t, id);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, reward2);
};

struct season_manor_week_reward : LuaConfigData {
  TABLE(season_manor_week_reward);
  COLUMN(int32_t, id);
  // Rows of several rankings share this table, so a rank alone does not pick a row.
  COLUMN(int32_t, rank_type);
  COLUMN(LInt, rank_range);
  COLUMN(int32_t, reward);
};

struct season_initial_vip_reward : LuaConfigData {
  TABLE(season_initial_vip_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, vip_reward);
};

struct season_settlement_background : LuaConfigData {
  TABLE(season_settlement_background);
  COLUMN(int32_t, id);
  COLUMN(int32_t, background);
  COLUMN(int32_t, desc);
};

// active_war_spirit is also a column of both season_initialization tables; active_charge_spirit is
// found only here.
struct season_war_spirit_list : LuaConfigData {
  TABLE(season_war_spirit_list);
  COLUMN(int32_t, id);
  COLUMN(LInt, active_war_spirit);
  COLUMN(LInt, active_charge_spirit);
};

struct season_world_add_effect : LuaConfigData {
  TABLE(season_world_add_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(MInt, type);
};

}  // namespace GameData
