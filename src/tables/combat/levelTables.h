/*
 * Lays out the rows that describe a player's progress: experience and effects of each level, the
 * ladder of grades, conditions with their tips, and changes of vocation. The structs hold data
 * alone. levelHelpers.cpp reads avatar_level, grade and player_condition and works out from them
 * the highest level, the grade for a score and the tips for unmet conditions.
 */
#pragma once
#include "tables/Table.h"

// How far a player has come: levels, grades and changes of vocation.
namespace GameData {

// The id is the level itself, and the last one in the index list counts as the highest level.
struct avatar_level : LuaConfigData {
  TABLE(avatar_level);
  STORED(1, int32_t, id);
  STORED(2, int64_t, next_level_exp);
  STORED(3, int32_t, effect_id);
  // A stored 15000 therefore stands for 1.5.
  STORED(4, int64_t, exp_standard);   // the worth of item 60, in ten-thousandths
  STORED(5, int32_t, gold_standard);  // of item 61
  // Read as a whole column into a dictionary by level, which is then kept.
  STORED(6, int32_t, standard_ce);
  STORED(7, MInt, relationship);
};

struct player_level : LuaConfigData {
  TABLE(player_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, up_reward);
  COLUMN(int32_t, tips);
};

struct level_attri : LuaConfigData {
  TABLE(level_attri);
  COLUMN(int32_t, id);
  COLUMN(int32_t, effect_id);
  COLUMN(int32_t, speed);
  COLUMN(int32_t, speed_limit);
  COLUMN(float, scale);
  COLUMN(int32_t, exp_need);
  COLUMN(int32_t, exp_lose);
  COLUMN(int32_t, reward_id);
  COLUMN(int32_t, desire_lose);
  COLUMN(int32_t, level_up_voice_chance);
  COLUMN(int32_t, exp_need_2);
  COLUMN(int32_t, exp_lose_2);
  COLUMN(int32_t, exp_need_3);
  COLUMN(int32_t, exp_lose_3);
  COLUMN(int32_t, exp_need_4);
  COLUMN(int32_t, exp_lose_4);
  COLUMN(int32_t, effect_id_2);
};

// The score is the step of one grade, not a running total: steps of 100 and 200 put the second
// grade at 100 and the third at 300. Ids must rise along the ladder, because one method walks the
// rows in index order while another compares ids.
struct grade : LuaConfigData {
  TABLE(grade);
  COLUMN(int32_t, id);
  // The id of a text, which has to be resolved before it is shown.
  COLUMN(int32_t, name);
  COLUMN(int32_t, score);  // that leads to the next grade
  COLUMN(int32_t, icon);
  COLUMN(LInt, star);
};

struct season_base_avatar : LuaConfigData {
  TABLE(season_base_avatar);
  COLUMN(int32_t, id);
  COLUMN(int32_t, vip_level);
  COLUMN(int32_t, level);
  COLUMN(int32_t, vocation_level);
  COLUMN(NInt, equip_id);
  COLUMN(int32_t, effect_id);
  COLUMN(int32_t, challenge_id);
  COLUMN(LInt, equipsuiji_id);
  COLUMN(int32_t, battle_num);
};

struct player_condition : LuaConfigData {
  TABLE(player_condition);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);  // the system tip that explains it
};

struct vocation_level : LuaConfigData {
  TABLE(vocation_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, vocation);
  // The trailing underscore keeps the accessor apart from the struct's own name, which C++
  // reserves for constructors.
  COLUMN(int32_t, vocation_level_);
  COLUMN(int32_t, name);
  COLUMN(int32_t, effect_id);
  COLUMN(LInt, spell);
  COLUMN(LInt, passive_spell);
  COLUMN(LInt, common_spell);
  COLUMN(int32_t, active_spell);
  COLUMN(LInt, change_attack);
  COLUMN(LInt, season_passive_spell);
  COLUMN(int32_t, season_name);
  COLUMN(int32_t, season_level_limit);
  COLUMN(LInt, season_open_function);
  COLUMN(LInt, season_des);
};

// By the vocation level that it leads to.
struct vocation_change : LuaConfigData {
  TABLE(vocation_change);
  COLUMN(int32_t, id);
  COLUMN(LInt, task);
  COLUMN(int32_t, level_limit);
  COLUMN(int32_t, vocation_level_limit);
  COLUMN(LInt, equip_unlock);
  COLUMN(LInt, changeling_unlock);
  COLUMN(int32_t, price);
  COLUMN(int32_t, complete_level_need);
  COLUMN(LInt, task_season);
  COLUMN(int32_t, season_level_limit);
  COLUMN(int32_t, season_complete_level_need);
  COLUMN(int32_t, season_broadcast);
};

struct senior_vocation_change : LuaConfigData {
  TABLE(senior_vocation_change);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, order);
  COLUMN(int32_t, name);
  COLUMN(MInt, item);
  // 64 bits wide, unlike the experience columns of player_level and level_attri, so it mustn't be
  // passed through an int32_t.
  COLUMN(int64_t, exp);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, market_id);
  COLUMN(int32_t, cai_icon);
  COLUMN(int32_t, hui_icon);
  COLUMN(int32_t, xuan_icon);
};

// Has the same columns as senior_vocation_change, with subtype in another place. They are separate
// types, so a column added to one has to be added to the other by hand if both need it.
struct season_vocation_change : LuaConfigData {
  TABLE(season_vocation_change);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, order);
  COLUMN(int32_t, name);
  COLUMN(MInt, item);
  COLUMN(int64_t, exp);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, market_id);
  COLUMN(int32_t, cai_icon);
  COLUMN(int32_t, hui_icon);
  COLUMN(int32_t, xuan_icon);
};

}  // namespace GameData
