/*
 * Declares the row types of the small games: TABLE names the table and each COLUMN a cell, read
 * through an accessor of the same name, as in row->common_reward(). LInt cells are lists of
 * integers and MInt cells map integers to integers. Cells are reached through references, so a
 * reader dereferences them.
 */
#pragma once
#include "tables/Table.h"

// The small games of activities.
namespace GameData {

// One row per turn of a cloud-buy activity.
struct yungou_active : LuaConfigData {
  TABLE(yungou_active);
  COLUMN(int32_t, id);
  COLUMN(MInt, best_reward);
  COLUMN(int32_t, open_chest_num);
  COLUMN(int32_t, player_canbuy_num);
  COLUMN(int32_t, turn);
  COLUMN(LInt, time_list);
  // The id of an item reward, not an item: yungou_active_helper looks it up and then picks the
  // items for a vocation.
  COLUMN(int32_t, common_reward);
  COLUMN(MInt, target_reward);
  COLUMN(Text, unlimited_time);
  COLUMN(MInt, price);
  COLUMN(LInt, world_activities_level);
  COLUMN(MInt, get_special_reward_time);
  COLUMN(int32_t, special_reward_desc);
  COLUMN(int32_t, buy_round);
  COLUMN(MInt, false_reward);
  COLUMN(NInt, false_sale);
};

// One row per task of a magicroll activity.
struct magicroll_activities : LuaConfigData {
  TABLE(magicroll_activities);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, des);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, goal_type);
  COLUMN(NInt, goal_id);
  COLUMN(int32_t, goal_txt);
  COLUMN(int32_t, help_open);
  COLUMN(int32_t, help_time);
  COLUMN(MInt, help_condition);
};

// Both reward and group_reward are NInt cells here, while rush_game_reward spreads its contents
// over separate lists.
struct rush_game_activ : LuaConfigData {
  TABLE(rush_game_activ);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, instance);
  COLUMN(NInt, goal);
  COLUMN(MInt, condition);
  COLUMN(NInt, reward);
  COLUMN(NInt, icon_pos);
  COLUMN(int32_t, active_id);
  COLUMN(LInt, bg);
  COLUMN(NInt, new_instance);
  COLUMN(MInt, instance_new_item);
  COLUMN(NInt, group_reward);
  COLUMN(NInt, new_bg);
};

// Here item is a single integer; the column of that name in rush_game_reward is a list.
struct rush_game_item : LuaConfigData {
  TABLE(rush_game_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(Text, model);
  COLUMN(int32_t, power);
  COLUMN(int32_t, type);
};

// The types don't tie the lengths of item and weight together, so code that walks both by one
// index has to compare their sizes first.
struct rush_game_reward : LuaConfigData {
  TABLE(rush_game_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, random_type);
  COLUMN(LInt, item);
  COLUMN(LInt, weight);
  COLUMN(int32_t, panel);
  COLUMN(int32_t, random_time);
};

// Its event is a list of integers, whereas event in bingo_event is text.
struct bingo_activity : LuaConfigData {
  TABLE(bingo_activity);
  COLUMN(int32_t, id);
  COLUMN(NInt, event_group);
  COLUMN(MInt, reward);
  COLUMN(LInt, event);
};

struct bingo_event : LuaConfigData {
  TABLE(bingo_event);
  COLUMN(int32_t, id);
  COLUMN(Text, event);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, des);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, limit);
};

// The cost is a map, but reward is one integer.
struct borefire : LuaConfigData {
  TABLE(borefire);
  COLUMN(int32_t, id);
  COLUMN(int32_t, box);
  COLUMN(MInt, cost);
  COLUMN(int32_t, reward);
  COLUMN(LInt, range);
  COLUMN(LInt, show);
  COLUMN(int32_t, descri);
};

}  // namespace GameData
