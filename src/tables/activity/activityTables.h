/*
 * Declares the rows of the activity tables, one struct per table, with the kind of each column
 * fixing how its cell is read. Plain columns hold one value, while kinds such as K, LInt and MInt
 * hold lists or maps. The values of empty cells are shared, so code that wants to change a list or
 * map taken from a row must copy it first. The helpers join activities_function and
 * openserver_activity through activity ids; the rows themselves hold no logic.
 */
#pragma once
#include "tables/Table.h"

// Activities that run for some days: when, for whom, and with which goals.
namespace GameData {

// One row per activity.
struct activities_function : LuaConfigData {
  TABLE(activities_function);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, icon_selected);
  COLUMN(int32_t, describe);
  // The id of a function. Several activities may share one; GetActivityTypeByFunctionId takes the
  // first.
  COLUMN(int32_t, belong_to);
  COLUMN(int32_t, sort);
  // Decides how start_end_time is read, and is compared with the time_type of openserver_activity.
  COLUMN(int32_t, time_type);
  // Kept as text because its form depends on time_type: minutes as yyyyMMddHHmm for an activity
  // between two dates, days and hours as DDHH for one that counts from the server's opening.
  COLUMN(K, start_end_time);
  COLUMN(int32_t, open_or_not);
  COLUMN(MInt, condition_event);
  // Compared with the ACTIVITY_TYPE constants of public_config. GetActivityTypeByFunctionId
  // answers 0 for no activity, so a row with 0 here can't be told from a missing one.
  COLUMN(int32_t, activities_type);
  COLUMN(LInt, activities_id);
  COLUMN(int32_t, slog_icon);
  COLUMN(MInt, the_final_award);
  COLUMN(LInt, the_final_award_icon);
  COLUMN(MInt, condition);
  COLUMN(int32_t, merge_server_open_or_not);
  COLUMN(int32_t, open_or_not2);
  COLUMN(M, open_server_ac_timelimit);
  COLUMN(int32_t, merge_server_time);
  COLUMN(MInt, special_slog_icon);
  // 0 fits in and out of season, 1 only out of season and 2 only in season; fitsSeason turns down
  // other values.
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, series);
  COLUMN(int32_t, panel);
  COLUMN(M, merge_server_ac_timelimit);
  COLUMN(int32_t, appearance_rotate);
  COLUMN(int32_t, lingdi_mode);
  COLUMN(int32_t, total_series);
  COLUMN(int32_t, is_family);
};

// One goal of a guild-founding festival.
struct activities_build_guild : LuaConfigData {
  TABLE(activities_build_guild);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, num_limit);
};

// One goal of a guild hegemony festival.
struct activities_hegemony : LuaConfigData {
  TABLE(activities_hegemony);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(int32_t, reward);
};

// One goal of a marriage festival.
struct activities_get_married : LuaConfigData {
  TABLE(activities_get_married);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, desc);
};

// Both cost and reward are maps, so one row can hold several pairs of each: a cell 1:10,2:20 gives
// 10 under 1 and 20 under 2.
struct activities_collection : LuaConfigData {
  TABLE(activities_collection);
  COLUMN(int32_t, id);
  COLUMN(MInt, cost);
  COLUMN(MInt, reward);
  COLUMN(int32_t, num_limit);
  COLUMN(int32_t, unbind);
  COLUMN(int32_t, personal_limit);
};

struct activities_exchange : LuaConfigData {
  TABLE(activities_exchange);
  COLUMN(int32_t, id);
  // A map of numbers despite its singular name, whereas cost and cost_value below are single
  // numbers.
  COLUMN(MInt, item_id);
  COLUMN(int32_t, unbind);
  COLUMN(int32_t, cost);
  COLUMN(int32_t, cost_value);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, sort);
};

// One entry of a hot-event activity.
struct hot_activities_event : LuaConfigData {
  TABLE(hot_activities_event);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(MInt, hot_reward);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, function_id);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, icon);
};

// One reward of a hot-reward activity.
struct hot_activities_reward : LuaConfigData {
  TABLE(hot_activities_reward);
  COLUMN(int32_t, id);
  COLUMN(LInt, reward);
  COLUMN(LInt, level);
  COLUMN(MInt, cost);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, rare_item);
};

// One goal of an event activity.
struct event_activities : LuaConfigData {
  TABLE(event_activities);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(LInt, reward);
  COLUMN(LInt, level);
};

// Unlike the goals above, whose event is text, event here is a map of numbers.
struct active_event_gift : LuaConfigData {
  TABLE(active_event_gift);
  COLUMN(int32_t, id);
  COLUMN(MInt, event);
  COLUMN(int32_t, des);
  COLUMN(MInt, reward_item);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, icon);
};

// Only reward can hold several pairs; the other columns are single numbers.
struct active_gift : LuaConfigData {
  TABLE(active_gift);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, reward);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, daily_max);
};

// One row per window of server opening dates.
struct openserver_activity : LuaConfigData {
  TABLE(openserver_activity);
  COLUMN(int32_t, id);
  // Only rows whose type is ACTIVITY_TIME_TYPE_OPEN_SERVER take part in IsNeedActivity and
  // IsLinkageOpen.
  COLUMN(int32_t, time_type);
  // The first and last minute of the window as yyyyMMddHHmm, both included. These are dates even
  // where the activities named below count in DDHH.
  COLUMN(K, start_end_time);
  // Ids of activities_function that are not needed while this row is in force.
  COLUMN(LInt, old_activity);
  // Ids of activities_function that are needed only while a row that lists them is in force,
  // unless old_activity of some row of the same time type lists them too.
  COLUMN(LInt, new_activity);
  // GetOpenedPreviewIds gathers these from the rows whose window holds the server's opening.
  COLUMN(LInt, preview);
};

struct open_server_login_reward : LuaConfigData {
  TABLE(open_server_login_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, task_id);
  COLUMN(int32_t, login_day);
  COLUMN(int32_t, model_id);
};

// One row can name several entries in preview_activity_data_id, while function_id is a single
// number.
struct preview_activity : LuaConfigData {
  TABLE(preview_activity);
  COLUMN(int32_t, id);
  COLUMN(LInt, preview_activity_data_id);
  COLUMN(int32_t, function_id);
};

struct preview_activity_data : LuaConfigData {
  TABLE(preview_activity_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, preview_image);
  COLUMN(int32_t, activity_id);
  COLUMN(int32_t, function_id);
};

// Both item_num and best_reward are maps of numbers and show_item is a list; reward is a single
// number.
struct ip_activity : LuaConfigData {
  TABLE(ip_activity);
  COLUMN(int32_t, id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_use);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(MInt, best_reward);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, function_id);
};

}  // namespace GameData
