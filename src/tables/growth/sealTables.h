#pragma once
#include "tables/Table.h"

// Seals, which the tables call shengyin.
namespace GameData {

// One row per seal sub-type and strengthen level.
struct shengyin_reinforced : LuaConfigData {
  TABLE(shengyin_reinforced);
  STORED(1, int32_t, id);
  STORED(2, int32_t, subtype);
  STORED(3, int32_t, strengh_level);
  STORED(4, int32_t, attr);
  STORED(5, MInt, soul_need);
  STORED(6, MInt, relationship);
};

// One row per seal soul.
struct shengyin_soul : LuaConfigData {
  TABLE(shengyin_soul);
  COLUMN(int32_t, id);
  COLUMN(MInt, level_limit);
  COLUMN(int32_t, effect);
  COLUMN(int32_t, season_icon);
};

// One row per seal suit.
struct shengyin_suit : LuaConfigData {
  TABLE(shengyin_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, attr);
  COLUMN(LInt, type);
  COLUMN(int32_t, max_num);
  COLUMN(int32_t, show);
  COLUMN(int32_t, name_color);
};

// One row per suit that has a season name.
struct shengyin_suit_extent : LuaConfigData {
  TABLE(shengyin_suit_extent);
  COLUMN(int32_t, id);
  COLUMN(LInt, season_name);
};

// One row per filter option of the seal resolve view.
struct shengyin_filtrate : LuaConfigData {
  TABLE(shengyin_filtrate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
  COLUMN(int32_t, default_select);
  COLUMN(int32_t, level_need);
};

}  // namespace GameData
