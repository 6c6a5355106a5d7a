/*
 * Describes the config rows for bosses of single instances, along with the groups, floors and
 * caves around them. The form of monster_id decides how a row may be used: a plain number names
 * one monster, a map needs a level to choose by, and a list holds several. The helpers in
 * instanceBossHelpers.h make that choice, so callers should ask GetMonsterId where a helper offers
 * it. The same column name can have different types in different tables, so check the type before
 * moving code from one to another.
 */
#pragma once
#include "tables/Table.h"

// Bosses of single instances. Where monster_id is a map, a level chooses the monster. Positions are x and z in cm.
namespace GameData {

struct group_inst : LuaConfigData {
  TABLE(group_inst);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, time);
  COLUMN(MInt, cost);
  COLUMN(MInt, leader_reward);
  COLUMN(NInt, assistance_reward);
  COLUMN(NInt, list);
};

struct group_inst_boss : LuaConfigData {
  TABLE(group_inst_boss);
  COLUMN(int32_t, id);
  COLUMN(MInt, monster_id);
  COLUMN(int32_t, score);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, group);
};

struct personal_boss : LuaConfigData {
  TABLE(personal_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  // personal_boss_helper maps this back to the boss id, so no two rows should share an instance.
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(LInt, common_drop);
  COLUMN(int32_t, rare_drop);
};

// The columns of personal_boss and a floor_icon, but a type of its own that personal_boss_helper
// does not read.
struct super_personal_boss : LuaConfigData {
  TABLE(super_personal_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(LInt, common_drop);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, floor_icon);
};

struct season_myth_boss : LuaConfigData {
  TABLE(season_myth_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // Keyed by player level; the last key strictly below the level counts.
  COLUMN(MInt, monster_id);
  COLUMN(NInt, level_comp);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, is_care);
  COLUMN(MInt, rare_drop);
  // Chosen by the same rule as monster_id but from its own keys, so the two maps should change at
  // the same levels. With monster keys 100 and 200 and force keys 100 and 150, a player of level
  // 160 would get the monster of 100 with the force of 150.
  COLUMN(MInt, recommend_combat);
  COLUMN(int32_t, auto_fix_type);
};

struct season_myth_add_effect : LuaConfigData {
  TABLE(season_myth_add_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, buff_myth_cave);
  COLUMN(MInt, type);
};

// Holds four sets of name, icon and position as separate columns, the first set without a number.
// Code that goes through them has to name each accessor.
struct season_myth_cave : LuaConfigData {
  TABLE(season_myth_cave);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, inst_id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, add_rate_show);
  COLUMN(int32_t, icon);
  COLUMN(LInt, position);
  COLUMN(int32_t, icon2);
  COLUMN(LInt, position2);
  COLUMN(int32_t, name2);
  COLUMN(int32_t, name3);
  COLUMN(int32_t, icon3);
  COLUMN(LInt, position3);
  COLUMN(int32_t, name4);
  COLUMN(int32_t, icon4);
  COLUMN(LInt, position4);
};

struct north_myth_boss : LuaConfigData {
  TABLE(north_myth_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, score_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, floor);
  COLUMN(int32_t, refresh_time);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, mini_head);
};

struct north_myth_floor : LuaConfigData {
  TABLE(north_myth_floor);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, boss_list);
};

// One row carries lists of bosses and monsters, so its id is not that of a boss, and monster_id
// does not fit code that expects a single monster.
struct imperial_valley_boss : LuaConfigData {
  TABLE(imperial_valley_boss);
  COLUMN(int32_t, id);
  COLUMN(LInt, boss_id);
  COLUMN(LInt, monster_id);
  COLUMN(int32_t, revive_time);
  COLUMN(NInt, boss_position);
};

struct heraldry_boss : LuaConfigData {
  TABLE(heraldry_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, score_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, floor);
  // A single number, while the floor boss tables have a list under this name.
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, stair);
};

struct law_enforence : LuaConfigData {
  TABLE(law_enforence);
  COLUMN(int32_t, id);
  // What law_enforence_helper looks guards up by; the row's id plays no part there.
  COLUMN(int32_t, instance);
  // GetMonsterDict hands out the whole map and leaves the choice of an entry to its caller.
  COLUMN(MInt, monster_id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, boss_distance);
  COLUMN(int32_t, anger_energy);
  COLUMN(LInt, reward_show);
  COLUMN(int32_t, num_limit);
};

struct devil_boss : LuaConfigData {
  TABLE(devil_boss);
  COLUMN(int32_t, id);
  COLUMN(MInt, monster_id);
  COLUMN(MInt, best_reward);
  COLUMN(MInt, reward_show);
};

struct treasure_house : LuaConfigData {
  TABLE(treasure_house);
  COLUMN(int32_t, id);
  COLUMN(int32_t, inst_id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, condition);
  COLUMN(MInt, rare_drop);
};

struct treasure_house_boss : LuaConfigData {
  TABLE(treasure_house_boss);
  COLUMN(int32_t, id);
  COLUMN(MInt, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  // The id of a text, from which GetBossTitle makes the title, not a number for the kind of
  // monster.
  COLUMN(int32_t, monster_type);
};

struct otherworldly_boss : LuaConfigData {
  TABLE(otherworldly_boss);
  COLUMN(int32_t, id);
  COLUMN(MInt, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, monster_type);
};

struct otherworldly : LuaConfigData {
  TABLE(otherworldly);
  COLUMN(int32_t, id);
  COLUMN(int32_t, inst_name);
  COLUMN(int32_t, level);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, inst_id);
  COLUMN(NInt, territory_id);
  COLUMN(MInt, rare_drop);
  COLUMN(int32_t, reward_inst_id);
  COLUMN(NInt, pos);
  COLUMN(M, effect_match);
  COLUMN(NInt, monster_show);
};

struct mainline_boss : LuaConfigData {
  TABLE(mainline_boss);
  // Must be above 0, because MaxBossId takes a maximum of 0 to mean that the table has not been
  // read yet.
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, mission_id);
  COLUMN(int32_t, level_need);
  COLUMN(LInt, common_drop);
};

}  // namespace GameData
