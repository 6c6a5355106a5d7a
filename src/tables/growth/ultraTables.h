#pragma once
#include "tables/Table.h"

// Ultra equipment and gems, and the levels of hunters.
namespace GameData {

// One row per ultra equipment item.
struct ultra_equipment : LuaConfigData {
  TABLE(ultra_equipment);
  COLUMN(int32_t, id);
  COLUMN(MInt, texture);
  COLUMN(LInt, ultra_rare_attributes);
  COLUMN(LInt, weight_ultra_attributes);
};

// One row per gem type and gem level that has an extra effect.
struct ultra_gem_attr : LuaConfigData {
  TABLE(ultra_gem_attr);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, type);
};

struct ultra_equip_suit : LuaConfigData {
  TABLE(ultra_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, stairs);
  COLUMN(int32_t, type);
  COLUMN(LInt, name);
  COLUMN(MInt, attrs);
  COLUMN(int32_t, star_need);
  COLUMN(int32_t, quality_need);
  COLUMN(MInt, cost);
  COLUMN(NInt, material);
  COLUMN(int32_t, vocation);
};

// One row per hunter level.
struct hunter_level : LuaConfigData {
  TABLE(hunter_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, hunter_level_);
  COLUMN(int32_t, hunt_lv_score);
  COLUMN(int32_t, hunter_name);
};

}  // namespace GameData
