/*
 * Declares the columns of the festival tables; the rows carry no logic of their own. Code reads a
 * column through the method of its name: a number comes as a value, while a list or a set of pairs
 * comes as a reference to be followed, as in *row->special_item(). The kind of a column is
 * therefore part of its use, and changing it breaks the readers.
 */
#pragma once
#include "tables/Table.h"

// Festivals, explorations and fireworks.
namespace GameData {

// One row per activity day and player-level band of a festival treasure activity.
struct festival_treasure_activity : LuaConfigData {
  TABLE(festival_treasure_activity);
  COLUMN(int32_t, id);
  // Compared for equality with the activity's day, so a row serves one day only.
  COLUMN(int32_t, day);
  COLUMN(LInt, open_time);
  COLUMN(int32_t, instance);
  // A band for isWithin. Where bands of the same day overlap, the order of the ids given to
  // GetFestivalTreasureData decides.
  COLUMN(LInt, level);
  COLUMN(int32_t, reward1);
  COLUMN(int32_t, reward2);
  COLUMN(int32_t, reward3);
};

// One row per monster wave.
struct festival_monster : LuaConfigData {
  TABLE(festival_monster);
  // The wave number that the dungeon reports as current_weave.
  COLUMN(int32_t, id);
  COLUMN(MInt, player_boss_num);
  COLUMN(LInt, boss_id);
  // Plain floats, which Patrol::onGround turns into the points of the patrol.
  COLUMN(LFloat, boss_pos);
  COLUMN(MInt, player_monster_num);
  COLUMN(LInt, monster_id);
  COLUMN(LFloat, monster_pos);
};

struct festival_handbook : LuaConfigData {
  TABLE(festival_handbook);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  // Pairs, while the item above is a single number.
  COLUMN(MInt, material);
};

struct festival_make : LuaConfigData {
  TABLE(festival_make);
  COLUMN(int32_t, id);
  // Written out as text here, whereas des and reward_desc are numbers.
  COLUMN(Text, name);
  COLUMN(LInt, bg);
  COLUMN(int32_t, des);
  COLUMN(LInt, handbook);
  COLUMN(int32_t, reward_desc);
  COLUMN(MInt, reward);
};

struct festival_reward : LuaConfigData {
  TABLE(festival_reward);
  COLUMN(int32_t, id);
  COLUMN(LInt, cross_world_level);
  // A flat list, unlike the pairs of festival_make.
  COLUMN(LInt, reward);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, txt);
  COLUMN(int32_t, auto_receive);
};

struct explore_map_group : LuaConfigData {
  TABLE(explore_map_group);
  // An id without a row throws in GetCfgData.
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // GetCfgByLevel looks for exactly this level, so a level between two rows finds none.
  COLUMN(int32_t, level);
  COLUMN(LInt, second_map);
  COLUMN(LInt, reward);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, auto_fix_type);
};

struct explore_map : LuaConfigData {
  TABLE(explore_map);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  // Pairs, like lottery_vouchers below; reward and world_level are flat lists.
  COLUMN(MInt, cost);
  COLUMN(LInt, reward);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, sort);
  COLUMN(LInt, fx);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(MInt, lottery_vouchers);
};

struct explore_lantern : LuaConfigData {
  TABLE(explore_lantern);
  COLUMN(int32_t, id);
  COLUMN(MInt, cost);
  COLUMN(int32_t, day);
  // The free and the paid reward are separate columns of the same kind.
  COLUMN(MInt, free_reward);
  COLUMN(MInt, pay_reward);
};

// One row per fireworks activity.
struct fireworks : LuaConfigData {
  TABLE(fireworks);
  COLUMN(int32_t, id);
  // World level to mall goods. The goods id is not the item id: fireworks_helper gets that from
  // the mall's row.
  COLUMN(MInt, market_item_id);
  // Item ids as they are, with no detour through the mall.
  COLUMN(LInt, special_item);
  COLUMN(int32_t, type);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, market_id);
  COLUMN(MInt, score);
  COLUMN(NInt, market_item_sale);
};

// One row per firework reward item.
struct fireworks_resource : LuaConfigData {
  TABLE(fireworks_resource);
  COLUMN(int32_t, id);
  COLUMN(Text, resource_link);
};

struct mascot_activity : LuaConfigData {
  TABLE(mascot_activity);
  COLUMN(int32_t, id);
  // A single number, where mascot_data has pairs in active_need.
  COLUMN(int32_t, need);
  COLUMN(int32_t, appearance);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, notice);
  COLUMN(LInt, show_params_in_ui);
};

struct mascot_data : LuaConfigData {
  TABLE(mascot_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, pet_id);
  COLUMN(MInt, active_need);
  // Not the name used in mascot_activity, where the column is appearance.
  COLUMN(int32_t, appearance2);
  COLUMN(int32_t, active_point);
  COLUMN(int32_t, buff);
};

struct mascot_lan : LuaConfigData {
  TABLE(mascot_lan);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // Both txt columns are numbers, not Text.
  COLUMN(int32_t, txt);
  COLUMN(int32_t, txt02);
};

struct football_game : LuaConfigData {
  TABLE(football_game);
  COLUMN(int32_t, id);
  COLUMN(int32_t, pass_time);
  COLUMN(int32_t, pass_reward);
  COLUMN(NInt, football_position);
  COLUMN(NInt, pool_position);
  COLUMN(LInt, wave_angle);
  COLUMN(int32_t, angular_speed);
  // Pairs here; the nearest column of fish_exercise, uniform_speed, is one number.
  COLUMN(MInt, ball_speed);
  COLUMN(float, power_period);
};

struct fish_exercise : LuaConfigData {
  TABLE(fish_exercise);
  COLUMN(int32_t, id);
  COLUMN(int32_t, pass_time);
  // football_game has no such column; pass_time and pass_reward are common to both.
  COLUMN(int32_t, pass_score);
  COLUMN(int32_t, pass_reward);
  COLUMN(NInt, pool_position);
  COLUMN(LInt, wave_angle);
  COLUMN(int32_t, angular_speed);
  COLUMN(int32_t, uniform_speed);
};

}  // namespace GameData
