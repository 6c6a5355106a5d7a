#pragma once
#include "tables/Table.h"

// What players are given.
namespace GameData {

// The entries of each vocation, their weights, counts and binding stand at the same places.
struct item_reward : LuaConfigData {
  TABLE(item_reward);
  STORED(1, int32_t, id);
  STORED(2, int32_t, random_type);  // the rule of drawing
  STORED(3, int32_t, random_time);
  STORED(4, LInt, item1);
  STORED(5, LInt, item2);
  STORED(8, LInt, weight);
  STORED(9, LInt, item_value);    // the counts
  STORED(10, int32_t, indicate);  // whether the entries are items or further rewards
  STORED(11, LInt, item3);
  STORED(12, LInt, item4);
  STORED(13, LInt, is_unbind);
  STORED(14, MInt, relationship);
};

struct item_reward_extent : LuaConfigData {
  TABLE(item_reward_extent);
  COLUMN(int32_t, id);
  COLUMN(MInt, platform_reward);
};

struct item_reward_season_adjust : LuaConfigData {
  TABLE(item_reward_season_adjust);
  COLUMN(int32_t, id);
  COLUMN(int32_t, season_adjust_id);
};

struct reward_addition : LuaConfigData {
  TABLE(reward_addition);
  COLUMN(int32_t, id);
  COLUMN(LInt, way);
  COLUMN(LInt, region);
  COLUMN(int32_t, gold);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, item);
};

// Chooses the item that a placeholder stands for.
struct level_autofix : LuaConfigData {
  TABLE(level_autofix);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);  // 5: by the series of systems (casting_soul), 6: by the number of the season (level)
  COLUMN(NInt, level);
  COLUMN(NInt, casting_soul);
  COLUMN(int32_t, reward_or_item);  // 1: out of reward_id, 2: out of item_id
  COLUMN(MInt, reward_id);
  COLUMN(MInt, item_id);
};

struct world_level : LuaConfigData {
  TABLE(world_level);
  COLUMN(int32_t, id);
  COLUMN(LInt, level_range);
  COLUMN(int32_t, extra_reward);
};

}  // namespace GameData
