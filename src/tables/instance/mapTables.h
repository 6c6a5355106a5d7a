#pragma once
#include "tables/Table.h"

// The maps that instances consist of, their pictures, and where monsters appear on them.
namespace GameData {

struct map : LuaConfigData {
  TABLE(map);
  STORED(1, int32_t, id);
  STORED(2, Text, space_name);
  STORED(3, int32_t, standard_way);
  STORED(10, int32_t, play_ai);
  STORED(44, LInt, bgMusic);
  STORED(45, LInt, quality_setting);
  STORED(46, int32_t, syn_pos_space);  // frames
  STORED(47, NInt, score_rule);        // for each star: seconds, kind of rule and text
  STORED(48, LInt, recover_buff);
  STORED(49, int32_t, active_ai_time);  // seconds until the player fights by himself; -1: at once, 0: never
  STORED(50, NInt, collect_item);
  STORED(51, MInt, collect_type);
  STORED(52, int32_t, monster_waves);
  STORED(53, int32_t, effect_id);
  STORED(54, LFloat, camera_params);  // turn about x and y, distance, time of the zoom, field of view
  STORED(55, MInt, relationship);
};

struct map_light : LuaConfigData {
  TABLE(map_light);
  COLUMN(int32_t, id);
  COLUMN(Text, space_name);
  COLUMN(K, lightmaps);
};

struct world_map : LuaConfigData {
  TABLE(world_map);
  COLUMN(int32_t, id);
  COLUMN(int32_t, inst_id);
  COLUMN(LFloat, position);
  COLUMN(int32_t, name);
  COLUMN(int32_t, des_lock);
  COLUMN(int32_t, des_open);
};

struct minimap : LuaConfigData {
  TABLE(minimap);
  COLUMN(int32_t, id);
  COLUMN(Text, spacename);
  COLUMN(Text, icon);
  COLUMN(LFloat, left_bottom_pos);
  COLUMN(LFloat, right_top_pos);
  COLUMN(int32_t, rotation);
  COLUMN(int32_t, group_camp_rotation);
  COLUMN(int32_t, bg_rotation);
};

struct minimap_menu : LuaConfigData {
  TABLE(minimap_menu);
  COLUMN(int32_t, id);
  COLUMN(int32_t, map);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(Text, model);
  COLUMN(Text, params);
  COLUMN(int32_t, sort);
};

struct mist_travel : LuaConfigData {
  TABLE(mist_travel);
  COLUMN(int32_t, id);
  COLUMN(MInt, reward);
  COLUMN(NInt, cost);
  COLUMN(MInt, reset_time);
  COLUMN(MInt, icon);
  COLUMN(MInt, charge);
  COLUMN(MInt, round_reward);
};

struct fieldcopy_refresh_monster : LuaConfigData {
  TABLE(fieldcopy_refresh_monster);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, describe);
  COLUMN(LInt, position);  // x and z in cm
  COLUMN(LInt, range);     // half the width and depth
  COLUMN(int32_t, difficulty);
  COLUMN(int32_t, priority);
  COLUMN(int32_t, recommend_fight_value);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, is_map);  // 0: shown on the small map
  COLUMN(int32_t, icon);
  COLUMN(int32_t, inst_id);
};

struct field_play_introduce : LuaConfigData {
  TABLE(field_play_introduce);
  COLUMN(int32_t, id);
  COLUMN(int32_t, map);
  COLUMN(int32_t, name);
  COLUMN(Text, model);
  COLUMN(Text, params);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, reward);
};

}  // namespace GameData
