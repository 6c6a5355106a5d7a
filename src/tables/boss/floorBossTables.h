/*
 * Describes the rows of the config tables for bosses and treasures on maps of several floors. Each
 * struct is one table, and a column is read through an accessor of the same name, as in
 * row->instance(). The helpers in floorBossHelpers.h work on these rows by id, by instance or by
 * floor. Tables that look alike are still unrelated types, so code that serves several of them
 * must be a template and can rely only on the columns they share.
 */
#pragma once
#include "tables/Table.h"

// Bosses on maps of several floors, each floor an instance. Positions are x and z in cm.
namespace GameData {

struct world_boss : LuaConfigData {
  TABLE(world_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, is_special_boss);
  // 64 bits wide, so unlike recommend_combat it can hold values above 2147483647; don't narrow it
  // to int32_t when reading.
  COLUMN(int64_t, recommend_combat_new);
};

// The columns of world_boss and a floor_icon, partly in another order. world_boss_helper is bound
// to world_boss and does not accept these rows.
struct super_world_boss : LuaConfigData {
  TABLE(super_world_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, is_special_boss);
  COLUMN(int32_t, recommend_combat);
  COLUMN(int64_t, recommend_combat_new);
  COLUMN(int32_t, floor_icon);
};

struct home_boss : LuaConfigData {
  TABLE(home_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  // The column is anger_energy in ancient_boss and ghostdom_boss, so one template cannot read it
  // from all three by a single name.
  COLUMN(int32_t, energy);
  COLUMN(int64_t, recommend_combat_new);
};

struct super_home_boss : LuaConfigData {
  TABLE(super_home_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  COLUMN(int64_t, recommend_combat_new);
  COLUMN(int32_t, energy);
  COLUMN(int32_t, floor_icon);
};

struct ancient_boss : LuaConfigData {
  TABLE(ancient_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  // Hour times 100 plus minute: 2130 / 100 is 21 and 2130 % 100 is 30. Split a value before
  // calculating with it, since 2100 - 2030 is 70 although the two are 30 minutes apart.
  COLUMN(LInt, refresh_time_limit);  // clock times such as 2130; 2400 is the next midnight
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, anger_energy);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  COLUMN(MInt, law_enforcement);
  COLUMN(int64_t, recommend_combat_new);
};

struct ancient_item : LuaConfigData {
  TABLE(ancient_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, inst_id);
  COLUMN(int32_t, energy);
};

struct ancient_ws_pray : LuaConfigData {
  TABLE(ancient_ws_pray);
  COLUMN(int32_t, id);
  COLUMN(MInt, tab_type);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, reward);
  COLUMN(MInt, item_id);
  COLUMN(int32_t, cost);
  COLUMN(MInt, prize);
  COLUMN(int32_t, desc);
};

// Row order matters here: ghostdom_boss_helper takes its instance id from the first row.
struct ghostdom_boss : LuaConfigData {
  TABLE(ghostdom_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, level_comp);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, anger_energy);
  COLUMN(int32_t, boss_floor);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  COLUMN(int64_t, recommend_combat_new);
};

struct myth_boss : LuaConfigData {
  TABLE(myth_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(float, daily_kill);
  COLUMN(int32_t, level_comp);
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, instance);
  // Named floor, where the other boss tables of this header have boss_floor.
  COLUMN(int32_t, floor);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, is_care);
  // The keys must rise for GetKeyId. By its rule, keys 10, 20 and 30 give the entry of 20 at level
  // 25, that of 10 at level 20, and also that of 10 at level 5.
  COLUMN(MInt, mith_equip);  // a reward for each hunter level
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, hunt_score);
  COLUMN(int32_t, unreward_level);
  COLUMN(int32_t, recommend_combat);
  COLUMN(int64_t, recommend_combat_new);
};

struct myth_island_item : LuaConfigData {
  TABLE(myth_island_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, inst_id);
  COLUMN(MInt, get_limit_bun);
};

}  // namespace GameData
