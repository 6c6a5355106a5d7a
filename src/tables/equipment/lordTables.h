#pragma once
#include "tables/Table.h"

// Lords and their soul equipment, and refining (xinlian).
namespace GameData {

struct lord : LuaConfigData {
  TABLE(lord);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, tab);
  COLUMN(Text, look);
  COLUMN(MInt, active_condition);
  COLUMN(NInt, spell);
  COLUMN(LInt, spell_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(NInt, star);
  COLUMN(int32_t, icon_select);
  COLUMN(Text, texiao);
  COLUMN(int32_t, leader);
};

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

struct lord_extract : LuaConfigData {
  TABLE(lord_extract);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tab);
  COLUMN(MInt, level);
  COLUMN(MInt, cost);
};

struct lord_spell : LuaConfigData {
  TABLE(lord_spell);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, attr);
};

struct lord_strengthen : LuaConfigData {
  TABLE(lord_strengthen);
  COLUMN(int32_t, id);
  COLUMN(int32_t, lord_id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, exp_need);
  COLUMN(int32_t, is_boardcast);
  COLUMN(int32_t, attr);
};

struct lord_tabs : LuaConfigData {
  TABLE(lord_tabs);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(LInt, subtype);
  COLUMN(int32_t, icon_list);
};

struct xinlian_exp : LuaConfigData {
  TABLE(xinlian_exp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, star);
  COLUMN(int32_t, exp);
};

struct xinlian_huishou : LuaConfigData {
  TABLE(xinlian_huishou);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, need_exp);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, nengliang_level);
};

}  // namespace GameData
