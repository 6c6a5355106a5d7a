/*
 * Lays out the rows of the configuration tables for group plays, one struct for each table,
 * without any logic. TABLE ties a struct to its table, and COLUMN gives the type and name of one
 * value. LInt and LFloat are lists of numbers, MInt maps a whole number to another, and NInt maps
 * a whole number to a list of them.
 */
#pragma once
#include "tables/Table.h"

// Group plays that the server and the scripts run.
namespace GameData {

struct water_dungeon : LuaConfigData {
  TABLE(water_dungeon);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, monster_id);
  // Inside this struct the name means the column and hides the row type `instance`.
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, count_need);
  COLUMN(int32_t, rare_drop);
  COLUMN(MInt, fragment_drop);
  COLUMN(int32_t, type);
  COLUMN(LInt, refresh_time_limit);
};

struct water_dungeon_tribute : LuaConfigData {
  TABLE(water_dungeon_tribute);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, stairs);
  // Holds a list for each key, unlike fragment_drop above, which holds one number for each key.
  COLUMN(NInt, fragment_need);
  COLUMN(int32_t, tribute);
};

struct homeland_defense : LuaConfigData {
  TABLE(homeland_defense);
  COLUMN(int32_t, id);
  COLUMN(int32_t, day);
  COLUMN(LInt, open_time);
  COLUMN(LInt, open_rank);
  COLUMN(int32_t, instance);
  COLUMN(MInt, monster_num);
  // Lists by key, next to the single numbers of monster_num; the types do not make the two use the
  // same keys.
  COLUMN(NInt, monster_show);
  COLUMN(int32_t, next);
  COLUMN(LInt, reward_show1);
  COLUMN(LInt, reward_show2);
  COLUMN(LInt, reward_show3);
  COLUMN(MInt, reward_wave);
  COLUMN(MInt, reward_drop);
  COLUMN(int32_t, assist_num);
  COLUMN(MInt, assist_drop);
  COLUMN(LInt, assist_monster);
};

struct zombie_entry : LuaConfigData {
  TABLE(zombie_entry);
  COLUMN(int32_t, id);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, buff_id);
  COLUMN(int32_t, desc);
};

struct zombie_surge : LuaConfigData {
  TABLE(zombie_surge);
  COLUMN(int32_t, id);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, round);
  // This list and the two after it are separate, and nothing in the row type makes their lengths
  // agree.
  COLUMN(LInt, monster_id);
  COLUMN(LInt, monster_position);
  COLUMN(LInt, monster_level);
  COLUMN(int32_t, reward);
  COLUMN(LInt, entry);
  COLUMN(int32_t, reward_des);
};

struct repel_demons : LuaConfigData {
  TABLE(repel_demons);
  COLUMN(int32_t, id);
  COLUMN(LInt, level);
  COLUMN(NInt, round);
  COLUMN(int32_t, instance);
  // Keyed numbers, while rank_reward_show is a single number.
  COLUMN(MInt, rank_reward);
  COLUMN(int32_t, rank_reward_show);
  COLUMN(int32_t, kill_reward);
  COLUMN(int32_t, kill_reward_show);
  COLUMN(NInt, monster_parameter);
};

struct yanglongsi : LuaConfigData {
  TABLE(yanglongsi);
  COLUMN(int32_t, id);
  COLUMN(int32_t, reward);
  COLUMN(NInt, cost);
  COLUMN(LInt, item_show);
};

struct yanglongsi_play : LuaConfigData {
  TABLE(yanglongsi_play);
  COLUMN(int32_t, id);
  COLUMN(int32_t, fuben_id);
  COLUMN(LInt, drop_reward);
  COLUMN(LInt, reward_item_show);
};

struct quick_game : LuaConfigData {
  TABLE(quick_game);
  COLUMN(int32_t, id);
  COLUMN(LInt, level_region);
  // A list here; the other rows with a column of this name hold one number.
  COLUMN(LInt, instance);
  COLUMN(LInt, random_rate);
};

// Shares many columns with water_dungeon but is a type of its own, so code written for one row
// does not accept the other.
struct magic_fire : LuaConfigData {
  TABLE(magic_fire);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, count_need);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, type);
  COLUMN(int32_t, time);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, boss_position);
};

struct bless_boss_set : LuaConfigData {
  TABLE(bless_boss_set);
  COLUMN(int32_t, id);
  COLUMN(int32_t, mon_id);
  COLUMN(int32_t, mon_type);
  COLUMN(LInt, boss_position);
  COLUMN(MInt, item_drop);
  // The one 64-bit column in these tables; putting it into an int32_t could cut it off.
  COLUMN(int64_t, bless_up_speed);
  COLUMN(int32_t, refresh_time);
};

struct bless_data : LuaConfigData {
  TABLE(bless_data);
  COLUMN(int32_t, id);
  COLUMN(MInt, bless_daily_free_times);
  // A list for each key, where bless_daily_free_times has one number for each key.
  COLUMN(NInt, bless_daily_free_times_cd);
  COLUMN(MInt, bless_name);
  COLUMN(MInt, gold_bless_price);
  COLUMN(MInt, exp_bless_price);
  COLUMN(MInt, bless_reward);
  // The two critical strike columns are lists of fractions, not keyed like the prices above.
  COLUMN(LFloat, exp_bless_critical_strike);
  COLUMN(LFloat, gold_bless_critical_strike);
};

struct bless_set : LuaConfigData {
  TABLE(bless_set);
  COLUMN(int32_t, id);
  COLUMN(int32_t, descrip);
  COLUMN(int32_t, max_bless_value);
  COLUMN(int32_t, limit_time);
  COLUMN(MInt, reward_item_id_1);
  COLUMN(MInt, reward_item_id_2);
  COLUMN(int32_t, inst_id);
  COLUMN(int32_t, bless_id);
  COLUMN(MInt, limit_num);
  COLUMN(int32_t, quality);
  COLUMN(LInt, opentime);
  COLUMN(K, theme);
  COLUMN(int32_t, call_item);
};

}  // namespace GameData
