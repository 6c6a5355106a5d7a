/*
 * Lays out the rows of six config tables, one struct for each, all derived from LuaConfigData. A
 * column is declared with its type and name and is read by calling it, as in row->level(). LInt
 * columns hold a list of numbers and MInt columns map one number to another. rune_data differs
 * from the rest in giving each field a number through STORED, while the others use COLUMN.
 */
#pragma once
#include "tables/Table.h"

// Runes, realms and the equipment of other lines.
namespace GameData {

struct rune_data : LuaConfigData {
  TABLE(rune_data);
  // The field numbers run from 1 to 14 without a gap or a repeat; a new field needs a number that
  // isn't taken.
  STORED(1, int32_t, id);
  STORED(2, LInt, name);
  STORED(3, MInt, desc);
  STORED(4, int32_t, icon);
  STORED(5, int32_t, quality);
  STORED(6, int32_t, type);
  STORED(7, int32_t, subtype);
  STORED(8, int32_t, level_need);
  STORED(9, MInt, serum_value);
  STORED(10, MInt, return_item);
  STORED(11, MInt, level_effect);
  STORED(12, MInt, serum_need);
  STORED(13, int32_t, channel);
  STORED(14, MInt, relationship);
};

struct rune_unlock : LuaConfigData {
  TABLE(rune_unlock);
  COLUMN(int32_t, id);
  COLUMN(LInt, subtype);
  COLUMN(NInt, rune_id);
  COLUMN(int32_t, unlock_tower_level);
  COLUMN(LInt, name);
};

// Equipment of myth beasts.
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
  // The part of the beast that the piece is for. PartOneList picks the rows that have 1 here.
  COLUMN(int32_t, subtype);
  // The greatest value over all rows, whatever their part, is what GetMaxLevel answers.
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, get_ex);
};

// Equipment of pets and rides.
struct pet_equip : LuaConfigData {
  TABLE(pet_equip);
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
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, is_broadcast);
};

// Sacred equipment.
struct sz_equip : LuaConfigData {
  TABLE(sz_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, type);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stack);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, suit_id);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, exp_xinlian);
  COLUMN(int32_t, style);
};

// Soul equipment.
struct lord_equip : LuaConfigData {
  TABLE(lord_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, is_boardcast);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, type);
  COLUMN(LInt, look);
  COLUMN(MInt, sell_price);
  COLUMN(MInt, material);
};

}  // namespace GameData
