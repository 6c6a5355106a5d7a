#pragma once
#include "tables/Table.h"

// Devil equipment, and the carving and advancing of sacred equipment (shengzhuang).
namespace GameData {

struct devil_equip_advanced : LuaConfigData {
  TABLE(devil_equip_advanced);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, equip_id);
  COLUMN(int32_t, get_equip);
  COLUMN(int32_t, need_equip_num);
  COLUMN(LInt, need_equip);
  COLUMN(MInt, need_materia);
  COLUMN(int32_t, desc);
};

struct devil_equip_item : LuaConfigData {
  TABLE(devil_equip_item);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, equip_level);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, rare_attr_num);
  COLUMN(LInt, rare_attr);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, score);
  COLUMN(int32_t, get_chip);
  COLUMN(int32_t, strength_limit);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, dismantling);
  COLUMN(int32_t, big_icon);
  COLUMN(Text, fx_prefab);
  COLUMN(Text, fx_prefab2);
};

struct devil_equip_rare_attr : LuaConfigData {
  TABLE(devil_equip_rare_attr);
  COLUMN(int32_t, id);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, weight);
};

struct devil_equip_sepcial_effect : LuaConfigData {
  TABLE(devil_equip_sepcial_effect);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, desc);
  COLUMN(MInt, value);
  COLUMN(LInt, boss_value);
  COLUMN(MInt, reward_value);
};

struct devil_equip_sepcial_strengthen : LuaConfigData {
  TABLE(devil_equip_sepcial_strengthen);
  COLUMN(int32_t, id);
  COLUMN(MInt, cost);
  COLUMN(LInt, unlock_effect);
  COLUMN(int32_t, icon);
};

struct devil_equip_strengthen : LuaConfigData {
  TABLE(devil_equip_strengthen);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, lv);
  COLUMN(int32_t, extra_reward);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, need_exp);
};

struct devil_equip_suit : LuaConfigData {
  TABLE(devil_equip_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, subtype);
  COLUMN(int32_t, suit_type);
  COLUMN(int32_t, level);
  COLUMN(MInt, cost);
  COLUMN(MInt, attr);
  COLUMN(int32_t, need_equip_level);
  COLUMN(int32_t, need_equip_quality);
};

struct shengzhuang_diaowen : LuaConfigData {
  TABLE(shengzhuang_diaowen);
  COLUMN(int32_t, id);
  COLUMN(int32_t, diaowen);
  COLUMN(MInt, need_num);
  COLUMN(int32_t, attr_add);
  COLUMN(int32_t, type);
  COLUMN(int32_t, name);
};

struct shengzhuang_jiezhuojinjie : LuaConfigData {
  TABLE(shengzhuang_jiezhuojinjie);
  COLUMN(int32_t, id);
  COLUMN(int32_t, star);
  COLUMN(int32_t, style_add);
};

}  // namespace GameData
