/*
 * Declares six config row types on LuaConfigData, three for universe equipment and the same three
 * for inheritance emblems. Each pair has identical columns in identical order but shares no type,
 * so a change to one has to be made in the other by hand.
 */
#pragma once
#include "tables/Table.h"

// Universe equipment and inheritance emblems: two lines that grow alike.
namespace GameData {

// Its 26 columns recur unchanged in inheritance_emblem_data. name is an int32_t, unlike the LInt
// name of the star energy and star vein items.
struct universe_equip_data : LuaConfigData {
  TABLE(universe_equip_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, suittype);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, level_need);
  COLUMN(MInt, get_frag);
  COLUMN(int32_t, can_break_down);
  COLUMN(MInt, adv_material);
  COLUMN(MInt, magic_washing);
  // LInt, while random_attr_interval is MInt; the similar names do not mean the same type.
  COLUMN(LInt, random_attr_range);
  COLUMN(int32_t, basic_attr);
  COLUMN(MInt, random_attr_interval);
  COLUMN(LInt, equip_score);
  COLUMN(int32_t, is_broadcast);
  COLUMN(MInt, houduan_material);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  // A column apart from quality above; the row carries both, so take care which one is read.
  COLUMN(int32_t, quality2);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, back_equip);
};

struct universe_equip_rate : LuaConfigData {
  TABLE(universe_equip_rate);
  COLUMN(int32_t, id);
  COLUMN(LInt, number_value);
  // The float is an exception in this header, where the other columns are int32_t, LInt or MInt;
  // avoid testing it for exact equality.
  COLUMN(float, probability);
};

struct universe_equip_suit : LuaConfigData {
  TABLE(universe_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, suit_name);
  COLUMN(LInt, suit_need_part);
  COLUMN(int32_t, suit_level);
  COLUMN(int32_t, suit_attr);
  COLUMN(int32_t, suit_icon);
  // Spelled suit_type here but suittype in universe_equip_data, so one accessor name does not
  // serve both rows.
  COLUMN(int32_t, suit_type);
};

// Keep in step with universe_equip_data, which has the same columns in the same order.
struct inheritance_emblem_data : LuaConfigData {
  TABLE(inheritance_emblem_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, suittype);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, level_need);
  COLUMN(MInt, get_frag);
  COLUMN(int32_t, can_break_down);
  COLUMN(MInt, adv_material);
  COLUMN(MInt, magic_washing);
  COLUMN(LInt, random_attr_range);
  COLUMN(int32_t, basic_attr);
  COLUMN(MInt, random_attr_interval);
  COLUMN(LInt, equip_score);
  COLUMN(int32_t, is_broadcast);
  COLUMN(MInt, houduan_material);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality2);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, back_equip);
};

struct inheritance_emblem_rate : LuaConfigData {
  TABLE(inheritance_emblem_rate);
  COLUMN(int32_t, id);
  COLUMN(LInt, number_value);
  COLUMN(float, probability);
};

struct inheritance_emblem_suit : LuaConfigData {
  TABLE(inheritance_emblem_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, suit_name);
  COLUMN(LInt, suit_need_part);
  COLUMN(int32_t, suit_level);
  COLUMN(int32_t, suit_attr);
  COLUMN(int32_t, suit_icon);
  COLUMN(int32_t, suit_type);
};

}  // namespace GameData
