/*
 * Lays out the rows of four config tables about myth beasts, one struct for each, with columns
 * that are read by calling them. mith_animals and mith_animals_equip are the two that the helpers
 * in mythBeastHelpers.cpp work from.
 */
#pragma once
#include "tables/Table.h"

// Myth beasts and their equipment.
namespace GameData {

// One row per myth beast.
struct mith_animals : LuaConfigData {
  TABLE(mith_animals);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  // From the part to the lowest quality that the beast accepts there. Parts may be left out.
  COLUMN(MInt, mith_equip_quality);
  COLUMN(int32_t, add_attr);
  COLUMN(int32_t, rare_attr);
};

// One row per beast equipment item.
struct mith_animals_equip : LuaConfigData {
  TABLE(mith_animals_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(MInt, desc);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(MInt, sell_price);
  // The part that the piece is for, counted from 1.
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, get_ex);
};

struct shenshou_fuhun : LuaConfigData {
  TABLE(shenshou_fuhun);
  COLUMN(int32_t, id);
  COLUMN(int32_t, fuhun_level);
  COLUMN(int32_t, fuhun_attr);
  COLUMN(int32_t, ex_full);
};

struct shenshou_jisi : LuaConfigData {
  TABLE(shenshou_jisi);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tuteng_type);
  // A single number, where the names of beasts and their equipment are lists.
  COLUMN(int32_t, tuteng_name);
  COLUMN(int32_t, icon);
  COLUMN(MInt, jisi_attr);
  COLUMN(MInt, need_card);
};

}  // namespace GameData
