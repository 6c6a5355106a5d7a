#pragma once
#include "tables/Table.h"

// Magic equipment and its suits.
namespace GameData {

struct magic_equip : LuaConfigData {
  TABLE(magic_equip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, magic_equip_name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, magic_equip_desc);
  COLUMN(MInt, adv_material);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, picture);
  COLUMN(int32_t, basic_attr);
  COLUMN(MInt, random_attr_interval);
  COLUMN(int32_t, broadcast);
  COLUMN(int32_t, magic_equip_level);
  COLUMN(int32_t, suittype);
  COLUMN(int32_t, stack);
  COLUMN(MInt, get_frag);
  COLUMN(MInt, magic_washing);
  COLUMN(int32_t, can_break_down);
  COLUMN(LInt, random_attr_range);
  COLUMN(LInt, equip_score);
  COLUMN(int32_t, magic_equip_quality);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, back_equip);
};

struct magic_equip_suit : LuaConfigData {
  TABLE(magic_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, suit_name);
  COLUMN(LInt, suit_need_part);
  COLUMN(int32_t, suit_level);
  COLUMN(int32_t, suit_attr);
  COLUMN(int32_t, suit_icon);
  COLUMN(int32_t, suit_type);
};

}  // namespace GameData
