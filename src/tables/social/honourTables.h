/*
 * Declares the config rows of achievements, titles and realms. Each struct gives its name to TABLE
 * and then its columns. Achievements are sorted by two further tables, one for each step of the
 * hierarchy, and the helpers build their groups from these rows.
 */
#pragma once
#include "tables/Table.h"

// Achievements, titles and realms.
namespace GameData {

struct achievement_data : LuaConfigData {
  TABLE(achievement_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(Text, event);  // "condition:count"
  COLUMN(int32_t, event_arg_pos);
  COLUMN(int32_t, des);
  COLUMN(int32_t, achievement_value);
  COLUMN(int32_t, rewards);
  COLUMN(int32_t, belong);
};

struct achievement_firstclass_sort : LuaConfigData {
  TABLE(achievement_firstclass_sort);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  // The link between the two steps is held here alone: a second class has no column for its first
  // one, so the way back must be built from these lists.
  COLUMN(LInt, secondclass);
  COLUMN(int32_t, order);
};

struct achievement_secondclass_sort : LuaConfigData {
  TABLE(achievement_secondclass_sort);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, order);
};

struct achievement_preview : LuaConfigData {
  TABLE(achievement_preview);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, achievement_value);
  COLUMN(int32_t, rewards);
};

struct fight_achieve : LuaConfigData {
  TABLE(fight_achieve);
  COLUMN(int32_t, id);
  // The fight achievements are grouped by this.
  COLUMN(int32_t, achieve_type);
  COLUMN(int32_t, achieve_rank);
  COLUMN(int32_t, achieve_num);
  COLUMN(int32_t, trophy_icon);
  COLUMN(int32_t, trophy_desc_icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, condition_desc);
  COLUMN(LInt, occur_type);
};

struct title : LuaConfigData {
  TABLE(title);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, group);
  COLUMN(Text, fx_prefab);
  COLUMN(Text, event);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, channel_des);
  // A title for one day has 1440.
  COLUMN(int32_t, time);  // minutes; 0: for good
  COLUMN(int32_t, sort);
  COLUMN(Text, icon);
  COLUMN(int32_t, auto_put_on);
  COLUMN(int32_t, get_show);  // 1: listed only while the player holds it
};

struct realm : LuaConfigData {
  TABLE(realm);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon_small);
  COLUMN(int32_t, effect);
  COLUMN(MInt, material);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, tower_level);
  COLUMN(int32_t, icon_xiao);
  COLUMN(int32_t, color);
  COLUMN(int32_t, fight_need);
  COLUMN(int32_t, small_level);
  // This and the two season columns below stand beside material, fight_need and effect.
  COLUMN(MInt, season_material);
  COLUMN(int32_t, season_power_need);
  COLUMN(int32_t, season_effect);
};

}  // namespace GameData
