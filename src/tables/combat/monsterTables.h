/*
 * Lays out the rows for what a monster is and for its strength. A monster row either names its row
 * of values or leaves that to the instance, and monster_helper then merges the values into one set
 * of attributes. Ids and values are kept in parallel lists, paired by position.
 */
#pragma once
#include "tables/Table.h"

// What monsters are and how strong. Sizes are in cm.
namespace GameData {

struct monster : LuaConfigData {
  TABLE(monster);
  STORED(1, int32_t, id);
  STORED(2, int32_t, type);
  STORED(6, int32_t, name_id);
  STORED(8, int32_t, model);
  STORED(9, int32_t, model_low);
  STORED(10, int32_t, ai_id);
  STORED(23, int32_t, hit_radius);
  STORED(24, int32_t, box_radius);
  // 0 counts as 1 when monster_helper reads it.
  STORED(25, float, scale);
  STORED(26, int32_t, born_ani);
  STORED(30, int32_t, disappear_time);  // ms
  STORED(31, int32_t, speed);
  STORED(33, LSkill, die_events);
  STORED(74, LInt, skill_ids);
  STORED(75, LInt, hp_show);
  STORED(77, NFloat, born_buff);  // chance and duration of each buff
  STORED(78, NFloat, self_buff);
  // 0 means there is no model of its own for allies, so the ordinary one is used.
  STORED(79, int32_t, model_same_camp);
  STORED(80, int32_t, model_low_same_camp);
  STORED(81, NFloat, kill_get_buff);
  STORED(82, LFloat, die_slow_down);
  // Paired with attri_adj_values; entries without a partner are ignored.
  STORED(83, LInt, attri_adj_ids);
  STORED(84, LFloat, attri_adj_values);  // factors
  STORED(85, int32_t, hit_shake);
  STORED(86, int32_t, disappear_type);
  STORED(87, int32_t, monster_value_id);  // 0: the instance decides
  STORED(88, int32_t, fx_show);
  STORED(89, int32_t, head_icon);
  STORED(90, int32_t, body_icon);
  STORED(91, MInt, relationship);
};

// How strong a monster is.
struct monster_value : LuaConfigData {
  TABLE(monster_value);
  STORED(1, int32_t, id);
  STORED(2, int32_t, inst_id);
  STORED(3, int32_t, difficulty);
  STORED(4, int32_t, monster_type);
  STORED(7, int32_t, reward_id);
  STORED(10, int32_t, monster_level);
  STORED(17, LInt, attri_ids);
  STORED(18, LFloat, attri_values);
  STORED(19, int32_t, exp);
  STORED(20, MInt, relationship);
};

// Replaces the attri_values of the monster_value row with the same id during a season; the
// attribute ids still come from that row.
struct monster_value_extent : LuaConfigData {
  TABLE(monster_value_extent);
  COLUMN(int32_t, id);
  COLUMN(LFloat, season_attri_values);
};

struct monster_type : LuaConfigData {
  TABLE(monster_type);
  COLUMN(int32_t, id);
  COLUMN(Text, type);
};

}  // namespace GameData
