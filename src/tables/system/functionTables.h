#pragma once
#include "tables/Table.h"

// Features and how they are announced.
namespace GameData {

struct function : LuaConfigData {
  TABLE(function);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, descrip);
  COLUMN(MInt, condition);
  COLUMN(int32_t, tab);  // orders the tabs of a parent
  COLUMN(int32_t, activities_id);
  COLUMN(int32_t, em);        // the parent; 0: none
  COLUMN(int32_t, list);      // 1: the parent shows its tabs as a list of activities
  COLUMN(int32_t, location);  // a group of the main interface
  COLUMN(int32_t, sequence);
  COLUMN(int32_t, open_show);
  COLUMN(int32_t, notice);
  COLUMN(int32_t, panel);  // 0: none, -1: enters an instance
  COLUMN(K, args);
  COLUMN(int32_t, icon_selected);
  COLUMN(MInt, limit_conds);
  COLUMN(MInt, condition_or);
  COLUMN(MInt, condition_season);
  COLUMN(MInt, condition_or_season);
  COLUMN(int32_t, season_state);  // 0: always there, 1: not in a season, 2: only in a season
  COLUMN(int32_t, season_notice);
  COLUMN(int32_t, countdown);
  COLUMN(int32_t, lingdi_mode);  // the mode of the territories it belongs to; 0 or less: all
};

struct function_open_preview : LuaConfigData {
  TABLE(function_open_preview);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, des);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, season);
  COLUMN(int32_t, photo);
  COLUMN(MInt, item_preview);
  COLUMN(int32_t, function_disc);
  COLUMN(int32_t, opentime_disc);
  COLUMN(NInt, level);
  COLUMN(int32_t, mainscreen_icon);
  COLUMN(int32_t, panel_disc);
  COLUMN(LInt, function_panel);
  COLUMN(int32_t, lingdi_mode);
};

struct function_open_introduction : LuaConfigData {
  TABLE(function_open_introduction);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, des);
  COLUMN(int32_t, season);
};

struct function_recommend : LuaConfigData {
  TABLE(function_recommend);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, output_desc);
  COLUMN(int32_t, recommend_star);
  COLUMN(MInt, event);
};

struct function_shield : LuaConfigData {
  TABLE(function_shield);
  COLUMN(int32_t, id);
  COLUMN(Text, game_id);
  COLUMN(Text, platform);
  COLUMN(Text, channal);
  COLUMN(LInt, function_id);
};

}  // namespace GameData
