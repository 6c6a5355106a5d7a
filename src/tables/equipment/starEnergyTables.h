/*
 * Declares the row types of 21 config tables, ten for star energy and eleven for priesthood. Each
 * struct derives from LuaConfigData, names its table with TABLE and lists its fields with COLUMN.
 * The two lines mirror each other nearly table by table, but the twins share no base of their own,
 * so code written for one type does not accept the other and a change to one has to be repeated by
 * hand in its twin. Some twins differ in name, in column order or by one column.
 */
#pragma once
#include "tables/Table.h"

// Star energy and priesthood: two lines of equipment that grow alike.
namespace GameData {

// Twin of priesthood_equip_item: the same 26 columns with the same types, with level and series in
// swapped order. The text-like columns differ in type: name and look are LInt, while desc and
// series_name are int32_t.
struct star_energy_item : LuaConfigData {
  TABLE(star_energy_item);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, level);
  COLUMN(int32_t, series);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, collect_attr);
  COLUMN(MInt, get_chip);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, score);
  COLUMN(int32_t, suit_id);
  COLUMN(int32_t, strength_limit);
  COLUMN(int32_t, stack);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_name);
  COLUMN(int32_t, combine_id);
  COLUMN(MInt, back_material);
};

// Shares level, subtype, strength_lv and material with star_energy_subtype_unlock, but adds attr
// where that row adds icon and name.
struct star_energy_strength : LuaConfigData {
  TABLE(star_energy_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strength_lv);
  COLUMN(int32_t, attr);
  COLUMN(MInt, material);
};

struct star_energy_subtype_unlock : LuaConfigData {
  TABLE(star_energy_subtype_unlock);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strength_lv);
  COLUMN(MInt, material);
  COLUMN(int32_t, icon);
  COLUMN(LInt, name);
};

// Has one column more than its twin priesthood_equip_level_unlock, which lacks efx. Its name is an
// int32_t, unlike the LInt name of star_energy_subtype_unlock.
struct star_energy_type_unlock : LuaConfigData {
  TABLE(star_energy_type_unlock);
  COLUMN(int32_t, id);
  COLUMN(int32_t, need_lv);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon_choose);
  COLUMN(LInt, efx);
};

struct star_energy_suit : LuaConfigData {
  TABLE(star_energy_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  // MInt here, while attrs of star_energy_cloud is a single int32_t, so code that reads the one
  // does not fit the other.
  COLUMN(MInt, attrs);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_need);
  COLUMN(int32_t, quality_need);
};

// Shares level_need and series_need with star_energy_suit, but its limits for quality and star are
// called quality_min and star_min, and the suit row has no star column.
struct star_energy_collect : LuaConfigData {
  TABLE(star_energy_collect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, collect_type);
  COLUMN(LInt, name);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_need);
  COLUMN(int32_t, quality_min);
  COLUMN(int32_t, star_min);
  COLUMN(LInt, no_equip);
};

struct star_energy_filtrate : LuaConfigData {
  TABLE(star_energy_filtrate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
  // An int32_t like is_broadcast in the item rows: no column in this header is a bool.
  COLUMN(int32_t, default_select);
};

struct star_energy_special_effect : LuaConfigData {
  TABLE(star_energy_special_effect);
  COLUMN(int32_t, id);
  COLUMN(MInt, effect_value);
  COLUMN(int32_t, effect_attr);
  COLUMN(int32_t, effect_desc);
};

// Its twin goes by a different name, priesthood_special_equip_up, yet has the same five columns in
// the same order.
struct star_energy_special_strength : LuaConfigData {
  TABLE(star_energy_special_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, up_id);
  COLUMN(MInt, cost);
  COLUMN(int32_t, strength_lv);
  COLUMN(int32_t, effect_id);
};

// Pairs with priesthood_equip_magic: the same eight columns, but event_value stands in another
// place, so compare the two by name and not by position.
struct star_energy_cloud : LuaConfigData {
  TABLE(star_energy_cloud);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, lv);
  // NInt, unlike the MInt effect_value of star_energy_special_effect, in spite of the similar
  // names.
  COLUMN(NInt, event_value);
  COLUMN(MInt, material);
  COLUMN(int32_t, attrs);
  COLUMN(int32_t, event_value_desc);
};

struct priesthood_equip_item : LuaConfigData {
  TABLE(priesthood_equip_item);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, series);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, collect_attr);
  COLUMN(MInt, get_chip);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, score);
  COLUMN(int32_t, suit_id);
  COLUMN(int32_t, strength_limit);
  COLUMN(int32_t, stack);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_name);
  COLUMN(int32_t, combine_id);
  COLUMN(MInt, back_material);
};

struct priesthood_equip_strength : LuaConfigData {
  TABLE(priesthood_equip_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strength_lv);
  COLUMN(int32_t, attr);
  COLUMN(MInt, material);
};

struct priesthood_equip_subtype_unlock : LuaConfigData {
  TABLE(priesthood_equip_subtype_unlock);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strength_lv);
  COLUMN(MInt, material);
  COLUMN(int32_t, icon);
  COLUMN(LInt, name);
};

// Matches star_energy_type_unlock without efx; code shared between the two must not rely on that
// column.
struct priesthood_equip_level_unlock : LuaConfigData {
  TABLE(priesthood_equip_level_unlock);
  COLUMN(int32_t, id);
  COLUMN(int32_t, need_lv);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon_choose);
};

struct priesthood_equip_suit : LuaConfigData {
  TABLE(priesthood_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(MInt, attrs);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_need);
  COLUMN(int32_t, quality_need);
};

struct priesthood_equip_collect : LuaConfigData {
  TABLE(priesthood_equip_collect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, collect_type);
  COLUMN(LInt, name);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, series_need);
  COLUMN(int32_t, quality_min);
  COLUMN(int32_t, star_min);
  COLUMN(LInt, no_equip);
};

struct priesthood_equip_filtrate : LuaConfigData {
  TABLE(priesthood_equip_filtrate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, name);
  COLUMN(int32_t, default_select);
};

struct priesthood_special_effect : LuaConfigData {
  TABLE(priesthood_special_effect);
  COLUMN(int32_t, id);
  COLUMN(MInt, effect_value);
  COLUMN(int32_t, effect_attr);
  COLUMN(int32_t, effect_desc);
};

struct priesthood_special_equip_up : LuaConfigData {
  TABLE(priesthood_special_equip_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, up_id);
  COLUMN(MInt, cost);
  COLUMN(int32_t, strength_lv);
  COLUMN(int32_t, effect_id);
};

struct priesthood_equip_magic : LuaConfigData {
  TABLE(priesthood_equip_magic);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, lv);
  COLUMN(MInt, material);
  COLUMN(int32_t, attrs);
  COLUMN(NInt, event_value);
  COLUMN(int32_t, event_value_desc);
};

// The one table here without a star energy twin. The two boss columns differ in type:
// priesthood_boss is LInt, rare_boss a single int32_t.
struct priesthood_floor : LuaConfigData {
  TABLE(priesthood_floor);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
  COLUMN(LInt, priesthood_boss);
  COLUMN(int32_t, rare_boss);
  COLUMN(int32_t, piece_need);
  COLUMN(int32_t, rare_cooldown);
};

}  // namespace GameData
