#pragma once
#include "tables/Table.h"

// Nordic and forgotten equipment: two lines that grow alike.
namespace GameData {

struct nordic_equip_combine : LuaConfigData {
  TABLE(nordic_equip_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, target);
  COLUMN(int32_t, first_tab);
  COLUMN(int32_t, first_tab_name);
  COLUMN(int32_t, second_tab);
  COLUMN(MInt, material);
};

struct nordic_equip_hole : LuaConfigData {
  TABLE(nordic_equip_hole);
  COLUMN(int32_t, id);
  COLUMN(int32_t, belong_to);
  COLUMN(int32_t, type);
  COLUMN(MInt, need_material);
};

struct nordic_equip_part : LuaConfigData {
  TABLE(nordic_equip_part);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, desc);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, power_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, compose_need);
  COLUMN(int32_t, subtype);
};

struct nordic_equip_suit : LuaConfigData {
  TABLE(nordic_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, belong_to);
  COLUMN(LInt, need_type);
  COLUMN(int32_t, suit_num);
  COLUMN(int32_t, all_level);
  COLUMN(int32_t, power_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, suit_type);
  COLUMN(int32_t, if_jq);
  COLUMN(int32_t, level);
  COLUMN(int32_t, show_quality);
};

struct nordic_equip_total : LuaConfigData {
  TABLE(nordic_equip_total);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(Text, partical);
  COLUMN(M, efx);
};

struct nordic_equip_type : LuaConfigData {
  TABLE(nordic_equip_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, slot);
  COLUMN(int32_t, material);
  COLUMN(int32_t, count);
  COLUMN(int32_t, cast_attr);
  COLUMN(NInt, level);
  COLUMN(int32_t, level_attr);
};

struct forget_equip_combine : LuaConfigData {
  TABLE(forget_equip_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, target);
  COLUMN(int32_t, first_tab);
  COLUMN(int32_t, first_tab_name);
  COLUMN(int32_t, second_tab);
  COLUMN(MInt, material);
};

struct forget_equip_hole : LuaConfigData {
  TABLE(forget_equip_hole);
  COLUMN(int32_t, id);
  COLUMN(int32_t, belong_to);
  COLUMN(int32_t, type);
  COLUMN(MInt, need_material);
};

struct forget_equip_part : LuaConfigData {
  TABLE(forget_equip_part);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, power_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, compose_need);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, desc);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, subtype);
};

struct forget_equip_suit : LuaConfigData {
  TABLE(forget_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, need_type);
  COLUMN(int32_t, suit_num);
  COLUMN(int32_t, power_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, belong_to);
  COLUMN(int32_t, suit_type);
  COLUMN(int32_t, if_jq);
  COLUMN(int32_t, all_level);
  COLUMN(int32_t, level);
  COLUMN(int32_t, show_quality);
};

struct forget_equip_total : LuaConfigData {
  TABLE(forget_equip_total);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(Text, partical);
};

struct forget_equip_type : LuaConfigData {
  TABLE(forget_equip_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, slot);
  COLUMN(int32_t, material);
  COLUMN(int32_t, count);
  COLUMN(int32_t, cast_attr);
  COLUMN(NInt, level);
  COLUMN(int32_t, level_attr);
};

}  // namespace GameData
