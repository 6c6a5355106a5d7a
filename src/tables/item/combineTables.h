#pragma once
#include "tables/Table.h"

// The recipes of the synthesis, and the tabs that list them. Costs and products are items with their counts.
namespace GameData {

struct combine_tabs : LuaConfigData {
  TABLE(combine_tabs);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, list);  // the order among its siblings
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, tab_type);  // 1: first level, 3: last level, with recipes of equipment
  COLUMN(int32_t, parent);
  COLUMN(int32_t, type);       // the page
  COLUMN(int32_t, is_season);  // 0: always, 1: outside a season, 2: in a season
  COLUMN(int32_t, season_level_need);
};

struct combine_items : LuaConfigData {
  TABLE(combine_items);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);  // its tab
  COLUMN(MInt, materials);
  COLUMN(MInt, base_items);
  COLUMN(MInt, ext_cost);
  COLUMN(MInt, complex);  // the products
  COLUMN(int32_t, success_rate);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, list);
  COLUMN(int32_t, is_season);
};

struct combine_rune : LuaConfigData {
  TABLE(combine_rune);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, materials);
  COLUMN(MInt, base_rune);
  COLUMN(MInt, complex);
  COLUMN(int32_t, success_rate);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, list);
  COLUMN(int32_t, tittle);
};

struct combine_equips : LuaConfigData {
  TABLE(combine_equips);
  STORED(1, int32_t, id);
  STORED(2, int32_t, type);
  STORED(3, MInt, materials);
  STORED(4, MInt, success_rate);     // per cent, by the number of filled cells
  STORED(5, LInt, equip_materials);  // what may go into the cells
  STORED(6, MInt, complex);
  STORED(7, int32_t, tittle);
  STORED(8, LInt, tips);
  STORED(9, int32_t, list);
  STORED(10, MInt, relationship);
};

// The same recipes for broken equipment.
struct combine_equips_extent : LuaConfigData {
  TABLE(combine_equips_extent);
  COLUMN(int32_t, id);
  COLUMN(MInt, broken_success_rate);
  COLUMN(LInt, broken_equip_materials);
};

struct combine_precious : LuaConfigData {
  TABLE(combine_precious);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, type2);
  COLUMN(int32_t, type3);
  COLUMN(int32_t, type_name);
  COLUMN(int32_t, type2_name);
  COLUMN(int32_t, type3_name);
  COLUMN(MInt, materials);
  COLUMN(int32_t, equip_materials);
  COLUMN(LInt, complex);
  COLUMN(LInt, tips);
  COLUMN(int32_t, list);
  COLUMN(int32_t, need_lv);
  COLUMN(int32_t, no_equip);
};

struct combine_priesthood_equip : LuaConfigData {
  TABLE(combine_priesthood_equip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, type2);
  COLUMN(int32_t, type3);
  COLUMN(int32_t, type_name);
  COLUMN(int32_t, type2_name);
  COLUMN(int32_t, type3_name);
  COLUMN(MInt, materials);
  COLUMN(MInt, success_rate);
  COLUMN(MInt, level_rate);
  COLUMN(LInt, equip_materials);
  COLUMN(LInt, complex);
  COLUMN(int32_t, list);
  COLUMN(int32_t, need_lv);
  COLUMN(LInt, tips);
  COLUMN(int32_t, no_equip);
};

struct combine_star_energy : LuaConfigData {
  TABLE(combine_star_energy);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, type2);
  COLUMN(int32_t, type3);
  COLUMN(int32_t, type_name);
  COLUMN(int32_t, type2_name);
  COLUMN(int32_t, type3_name);
  COLUMN(MInt, materials);
  COLUMN(MInt, success_rate);
  COLUMN(MInt, level_rate);
  COLUMN(LInt, equip_materials);
  COLUMN(LInt, complex);
  COLUMN(int32_t, list);
  COLUMN(LInt, tips);
  COLUMN(int32_t, need_lv);
  COLUMN(int32_t, no_equip);
};

}  // namespace GameData
