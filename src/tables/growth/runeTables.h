/*
 * Describes the rows of the rune tables: ordinary runes with their slots, types and shop, then the
 * transcendental runes with their own set of tables. The structs only hold columns; the rune
 * helpers read the first four tables and build their tower indexes from unlock_tower_level.
 */
#pragma once
#include "tables/Table.h"

// Runes, their slots, and the floors of the tower that open them.
namespace GameData {

// One row per rune item.
struct rune_data : LuaConfigData {
  TABLE(rune_data);
  // The numbers run from 1 to 14 without a gap, one for each field.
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

// One row per inlay position.
struct rune_slot : LuaConfigData {
  TABLE(rune_slot);
  COLUMN(int32_t, id);
  COLUMN(int32_t, slot_pos);
  COLUMN(LInt, subtypes);
  // Rows below 1 count as open from the start and are left out when the next slot to open is
  // sought. If rows share a level, only the first is found there.
  COLUMN(int32_t, unlock_tower_level);
};

// One row per rune type.
struct rune_unlock : LuaConfigData {
  TABLE(rune_unlock);
  COLUMN(int32_t, id);
  // One type covers several subtypes, so finding the type of a subtype means searching these
  // lists.
  COLUMN(LInt, subtype);
  COLUMN(NInt, rune_id);
  COLUMN(int32_t, unlock_tower_level);
  COLUMN(LInt, name);
};

// One row per rune offered in the rune exchange.
struct rune_shop : LuaConfigData {
  TABLE(rune_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, prior);
  COLUMN(MInt, price);
  COLUMN(int32_t, level);
};

// There is no level or type column, so a caller needs the id itself to find a row.
struct rune_star : LuaConfigData {
  TABLE(rune_star);
  COLUMN(int32_t, id);
  COLUMN(NInt, star_material);
  COLUMN(MInt, star_effect);
  COLUMN(NInt, star_value);
  COLUMN(int32_t, star_chinese);
  COLUMN(int32_t, need_notice);
};

// Type and level stand beside the id, so a caller who knows only those two has to search the rows.
struct rune_carve : LuaConfigData {
  TABLE(rune_carve);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, effect);
  COLUMN(MInt, material);
  COLUMN(Text, resource);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
};

// Has a level but no type or subtype, so a row cannot differ by the kind of rune.
struct rune_artifice : LuaConfigData {
  TABLE(rune_artifice);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(MInt, material);
  COLUMN(int32_t, atr);
};

// Each of the three type columns has a name column of its own. The materials are a map, while
// equip_materials is a single number.
struct transcendental_rune_combine : LuaConfigData {
  TABLE(transcendental_rune_combine);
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

// The name is a single number here and a list in rune_data, so it cannot go to item_helper::nameOf
// in the way that ordinary rune names do.
struct transcendental_rune_data : LuaConfigData {
  TABLE(transcendental_rune_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, big_icon);
  COLUMN(int32_t, level);
  COLUMN(int32_t, quality);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, desc);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, levelup_cost);
  COLUMN(int32_t, strength_limit);
  COLUMN(MInt, back);
  COLUMN(int32_t, score);
};

// The two fx columns are text, unlike the icon and attri, which are numbers.
struct transcendental_rune_soul : LuaConfigData {
  TABLE(transcendental_rune_soul);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
  COLUMN(int32_t, attri);
  COLUMN(MInt, cost);
  COLUMN(int32_t, icon);
  COLUMN(Text, fx);
  COLUMN(Text, extra_fx);
  COLUMN(int32_t, score);
};

// The level column is called star_level here, level in the soul table and strengthen_level in the
// strength table.
struct transcendental_rune_star : LuaConfigData {
  TABLE(transcendental_rune_star);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, star_level);
  COLUMN(MInt, material);
  COLUMN(int32_t, star_attr);
  COLUMN(int32_t, score);
};

// Two amounts of experience stand on one row, get_exp and levelup_exp; take care not to swap them.
struct transcendental_rune_strength : LuaConfigData {
  TABLE(transcendental_rune_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, strengthen_level);
  COLUMN(int32_t, subtype);
  COLUMN(MInt, material);
  COLUMN(int32_t, get_exp);
  COLUMN(int32_t, attribute_id);
  COLUMN(int32_t, levelup_exp);
  COLUMN(int32_t, score);
};

// Holds two conditions for one attr, where transcendental_rune_suit_type has a single condition.
struct transcendental_rune_suit : LuaConfigData {
  TABLE(transcendental_rune_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, condition1);
  COLUMN(int32_t, condition2);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, desc);
};

// Here type is a list, in transcendental_rune_suit one number, so matching them means asking
// whether the list holds the number.
struct transcendental_rune_suit_type : LuaConfigData {
  TABLE(transcendental_rune_suit_type);
  COLUMN(int32_t, id);
  COLUMN(LInt, type);
  COLUMN(int32_t, condition1);
};

}  // namespace GameData
