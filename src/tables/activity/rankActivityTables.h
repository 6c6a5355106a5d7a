/*
 * Declares the rows behind rank races, their tasks, the series activities and the battle passes.
 * The rows hold data only; rank_activities_helper and rank_activities_list_helper read the first
 * two tables by id. Several column names recur with another cell type, so check the type in the
 * row at hand before moving code from one table to another.
 */
#pragma once
#include "tables/Table.h"

// Races for a place in a rank list, and battle passes.
namespace GameData {

struct rank_activities : LuaConfigData {
  TABLE(rank_activities);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  // A list here, but a single integer in rank_activities_task.
  COLUMN(LInt, rewards);
  COLUMN(LInt, fx);
  COLUMN(LInt, world);
  COLUMN(LInt, cross_world);
  COLUMN(MInt, good_reward);
};

// One row per rank kind.
struct rank_activities_list : LuaConfigData {
  TABLE(rank_activities_list);
  COLUMN(int32_t, id);
  // The id of a text, not the text: ExtensionUtil::ToLanguage resolves it, as it does des_chinese
  // and button_chinese.
  COLUMN(int32_t, title);
  COLUMN(LInt, info);
  COLUMN(int32_t, des_chinese);
  COLUMN(int32_t, button_chinese);
  COLUMN(int32_t, list_limit);
  COLUMN(LInt, function);
  COLUMN(LInt, des);
  // The key of the first pair is a time type, which decides whether its value is an offset from
  // some opening day, a full date or an hour of today.
  COLUMN(MInt, reward_time);
};

// A single function per task, where rank_activities_list has a list of them.
struct rank_activities_task : LuaConfigData {
  TABLE(rank_activities_task);
  COLUMN(int32_t, id);
  COLUMN(int32_t, rank_type);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, goal_type);
  COLUMN(NInt, goal_id);
  COLUMN(int32_t, function);
};

// The entries of event_list are integers, while event in series_rank_activities_event is text.
struct series_rank_activities : LuaConfigData {
  TABLE(series_rank_activities);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, level);
  COLUMN(int32_t, type);
  COLUMN(int32_t, is_cross);
  COLUMN(LInt, event_list);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, rank_list_id);
};

struct series_rank_activities_event : LuaConfigData {
  TABLE(series_rank_activities_event);
  COLUMN(int32_t, id);
  COLUMN(int32_t, event_type);
  COLUMN(Text, event);
  COLUMN(int32_t, desc1);
  COLUMN(int32_t, desc2);
  COLUMN(int32_t, reward);
  COLUMN(LInt, fx);
};

// Both jumpturn and jumpturn2 are lists, each with a length of its own.
struct series_extra_activities : LuaConfigData {
  TABLE(series_extra_activities);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, bg1);
  COLUMN(int32_t, bg2);
  COLUMN(int32_t, desc);
  COLUMN(LInt, show);
  COLUMN(LInt, jumpturn);
  COLUMN(LInt, jumpturn2);
  COLUMN(int32_t, desc_inlottery);
};

// Here free_reward and pay_reward are NInt cells; battle_pass keeps free_reward and payment_reward
// as maps, so code that reads one pass does not fit the other.
struct series_battlepass : LuaConfigData {
  TABLE(series_battlepass);
  COLUMN(int32_t, id);
  COLUMN(int32_t, series_id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, item);
  COLUMN(int32_t, desc);
  COLUMN(NInt, free_reward);
  COLUMN(NInt, pay_reward);
  COLUMN(MInt, unlock_cost);
  COLUMN(LInt, bg);
  COLUMN(int32_t, name);
  COLUMN(int32_t, day_get_max);
};

// Prices appear in two shapes: level_up_cost is a map, price a single integer.
struct battle_pass : LuaConfigData {
  TABLE(battle_pass);
  COLUMN(int32_t, id);
  COLUMN(LInt, start_end_time);
  COLUMN(MInt, event_id);
  COLUMN(MInt, event_to_exp);
  COLUMN(MInt, level_up_cost);
  COLUMN(MInt, free_reward);
  COLUMN(MInt, payment_reward);
  COLUMN(int32_t, price);
  COLUMN(int32_t, free_limit);
  COLUMN(int32_t, payment_limit);
  COLUMN(MInt, free_reward_item_id);
  COLUMN(MInt, payment_reward_item_id);
  COLUMN(MInt, event_chinese_id);
  COLUMN(int32_t, payment_method);
  COLUMN(int32_t, charge_id);
  COLUMN(MInt, random_event_id);
  COLUMN(MInt, good_reward_fx);
  COLUMN(LInt, good_reward_level);
};

}  // namespace GameData
