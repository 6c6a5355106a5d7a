/*
 * Declares the row types of sixteen boss tables as plain data, with no lookups or checks. A struct
 * derives from LuaConfigData, names itself in TABLE, and gives a type and a name to each column
 * with COLUMN. The structs have no common boss base, so a column that occurs in several tables is
 * declared anew in each, and its name or type may differ between them. Code shared by several
 * tables has to allow for that. A struct added here also needs a place in the TABLES list of
 * lineBossTables.cpp.
 */
#pragma once
#include "tables/Table.h"

// Bosses that are mostly left to the scripts.
namespace GameData {

struct boss_table_reference : LuaConfigData {
  TABLE(boss_table_reference);
  COLUMN(int32_t, id);
  // min_id and max_id are independent ints; nothing in the row ensures that min_id is the smaller.
  COLUMN(int32_t, min_id);
  COLUMN(int32_t, max_id);
  COLUMN(Text, table_name);
  COLUMN(int32_t, chapter_type);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, floor_desc);
};

struct boss_jijie : LuaConfigData {
  TABLE(boss_jijie);
  COLUMN(int32_t, id);
  COLUMN(int32_t, boss_id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, combat);
  COLUMN(int32_t, combat_limit);
  COLUMN(int32_t, next);
  // attrs1 and attrs2 are separate columns of one cell type, so a reader that wants both has to
  // read both.
  COLUMN(NInt, attrs1);
  COLUMN(NInt, attrs2);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, refresh_time);
};

struct boss_jijie_reward : LuaConfigData {
  TABLE(boss_jijie_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(int32_t, unlock_time);
  COLUMN(int32_t, refresh_time);
};

struct boss_week_card : LuaConfigData {
  TABLE(boss_week_card);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, level);
  COLUMN(LInt, bg);
  COLUMN(NInt, pay_reward);
  COLUMN(MInt, cost);
  COLUMN(int32_t, func);
  COLUMN(int32_t, icon);
};

struct magic_world_abyss_boss : LuaConfigData {
  TABLE(magic_world_abyss_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, monster_id);
  // The name is spelled boss_postion in this table and boss_position in the others, so a template
  // that reads positions by one name does not compile for both.
  COLUMN(LInt, boss_postion);
  COLUMN(int32_t, kill_reward);
  COLUMN(int32_t, assist_reward);
};

struct magic_world_abyss_data : LuaConfigData {
  TABLE(magic_world_abyss_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, mission_id);
  COLUMN(MInt, enter_cost);
  COLUMN(int32_t, enter_magic);
  // A list cell, so one row can carry several entries, unlike the single monster_id of
  // magic_world_abyss_boss.
  COLUMN(LInt, mission_boss);
  COLUMN(int32_t, show_kill_reward);
  COLUMN(int32_t, show_assist_reward);
};

struct forget_boss_field : LuaConfigData {
  TABLE(forget_boss_field);
  COLUMN(int32_t, id);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, name);
  // Code has to use the spelling resourse_type; the two columns with resources in their names are
  // spelled the other way.
  COLUMN(MInt, resourse_type);
  COLUMN(int32_t, survival_time);
  COLUMN(MInt, total_resources);
  COLUMN(MInt, personal_resources);
  COLUMN(int32_t, service_max_num);
  COLUMN(int32_t, map_id);
  COLUMN(int32_t, icon);
};

struct forget_boss_monster : LuaConfigData {
  TABLE(forget_boss_monster);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // Called stairs here, but stair in armor_boss, mountain_boss and vacant_space_boss.
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, field_rare);
  COLUMN(MInt, field_quality);
  COLUMN(int32_t, rare_drop);
  // A list here, while show_reward of mountain_boss is a single int.
  COLUMN(LInt, show_reward);
  COLUMN(int32_t, count_need);
  // A list here and in priesthood_boss; the other tables of this header that have
  // refresh_time_limit hold a single int.
  COLUMN(LInt, refresh_time_limit);
};

struct forget_boss_monster_floor : LuaConfigData {
  TABLE(forget_boss_monster_floor);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(LInt, forget_boss);
};

struct armor_boss : LuaConfigData {
  TABLE(armor_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, stair);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  // The column for what is needed differs by table: score_need here, in mountain_boss and in
  // vacant_space_boss, lv_need in tarot_boss, servant_boss and priesthood_boss, level_need in
  // star_boss.
  COLUMN(int32_t, score_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, floor);
  COLUMN(int32_t, refresh_time_limit);
  // An int rather than a bool, so the row itself does not limit it to 0 and 1.
  COLUMN(int32_t, is_care);
};

struct tarot_boss : LuaConfigData {
  // Has the same fifteen columns with the same types as servant_boss; only the place of show_drop
  // differs. Code written as a template over the row can serve both.
  TABLE(tarot_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, lv_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, conditions);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, type);
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(int32_t, frame);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, is_care);
};

struct star_boss : LuaConfigData {
  TABLE(star_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, level_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, piece_drop);
  COLUMN(int32_t, drop_star_power);
  COLUMN(int32_t, piece_need);
  COLUMN(int32_t, rare_cooldown);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, drop_reward);
  COLUMN(int32_t, personal_drop);
  COLUMN(int32_t, public_drop);
  COLUMN(int32_t, floor);
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(int32_t, rare);
  COLUMN(int32_t, is_care);
};

struct servant_boss : LuaConfigData {
  TABLE(servant_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, lv_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, conditions);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, type);
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(int32_t, frame);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, is_care);
  COLUMN(int32_t, show_drop);
};

struct priesthood_boss : LuaConfigData {
  TABLE(priesthood_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, lv_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, piece_drop);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, type);
  // A list, unlike the int of the same name in tarot_boss and servant_boss, so code for those two
  // cannot take this row unchanged. The row also lacks their conditions, show_drop and is_care.
  COLUMN(LInt, refresh_time_limit);
  COLUMN(int32_t, rare);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, frame);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, drop_priesthood_power);
};

struct mountain_boss : LuaConfigData {
  TABLE(mountain_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(int32_t, stair);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, score_need);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_reward);
  // A map cell type here, while piece_drop in star_boss and priesthood_boss is a single int.
  COLUMN(MInt, fragment_drop);
  COLUMN(int32_t, refresh_time);
};

struct vacant_space_boss : LuaConfigData {
  // The columns are those of armor_boss without floor, with the same types.
  TABLE(vacant_space_boss);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_level);
  COLUMN(int32_t, instance);
  COLUMN(int32_t, score_need);
  COLUMN(LInt, boss_position);
  COLUMN(int32_t, rare_drop);
  COLUMN(int32_t, show_drop);
  COLUMN(int32_t, stair);
  COLUMN(int32_t, refresh_time_limit);
  COLUMN(int32_t, is_care);
};

}  // namespace GameData
