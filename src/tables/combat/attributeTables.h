#pragma once
#include "tables/Table.h"

// The numbers of a creature.
namespace GameData {

// The attributes up to 10000. Each may feed another: its value, times its rates, times its factor.
struct battle_attrs_config : LuaConfigData {
  TABLE(battle_attrs_config);
  STORED(1, int32_t, id);
  STORED(2, Text, name);       // with "_rate" in it: a fraction, shown in per cent
  STORED(3, int32_t, is_mul);  // 1: what feeds it is multiplied, not added
  STORED(4, int32_t, name_id);
  STORED(5, int32_t, desc_id);
  STORED(6, int32_t, system);
  STORED(7, LInt, add_rate_id);
  STORED(8, float, mul_rate_value);  // 0 counts as 1
  STORED(9, int32_t, target_id);
  STORED(10, int32_t, tab);
  STORED(11, int32_t, subtype);
  STORED(12, int32_t, priority);
  STORED(13, Text, default_value);
  STORED(14, int32_t, value_type);  // 0 int32, 1 uint32, 2 int64, 3 uint64, 4 float
  STORED(15, int32_t, only_avatar_use);
  STORED(16, MInt, relationship);
};

// The attributes from 10001 on.
struct extend_attrs : LuaConfigData {
  TABLE(extend_attrs);
  COLUMN(int32_t, id);
  COLUMN(Text, name);
  COLUMN(Text, default_value);
  COLUMN(int32_t, value_type);
};

// A bundle of attribute bonuses, up to the id 100000.
struct attri_effect : LuaConfigData {
  TABLE(attri_effect);
  STORED(1, int32_t, id);
  STORED(2, LInt, attri_ids);
  STORED(3, LFloat, attri_values);
};

// The same above it.
struct attri_effect2 : LuaConfigData {
  TABLE(attri_effect2);
  STORED(1, int32_t, id);
  STORED(2, LInt, attri_ids);
  STORED(3, LFloat, attri_values);
};

struct attri_convert_2 : LuaConfigData {
  TABLE(attri_convert_2);
  COLUMN(int32_t, id);
  COLUMN(int32_t, convert_id);
  COLUMN(int32_t, arg1);
  COLUMN(int32_t, arg2);
  COLUMN(int32_t, arg3);
  COLUMN(int32_t, arg4);
  COLUMN(int32_t, arg5);
  COLUMN(int32_t, arg6);
  COLUMN(int32_t, arg7);
};

struct season_attri_ratio : LuaConfigData {
  TABLE(season_attri_ratio);
  COLUMN(int32_t, id);
  COLUMN(LInt, attri);
  COLUMN(LInt, ratio);
};

struct player_combat_compare : LuaConfigData {
  TABLE(player_combat_compare);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, attri_id);  // the system of its attributes
  COLUMN(int32_t, name);
  COLUMN(int32_t, group);
  COLUMN(int32_t, season);
};

struct spirit_restrain : LuaConfigData {
  TABLE(spirit_restrain);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, monster_id);
  COLUMN(LInt, monster_icon);
  COLUMN(LInt, spirit);
  COLUMN(LInt, spirit_icon);
  COLUMN(LInt, spirit_big_icon);
};

struct spirit_up : LuaConfigData {
  TABLE(spirit_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, type);
  COLUMN(MInt, cost);
  COLUMN(int32_t, result);
};

}  // namespace GameData
