#pragma once
#include "tables/Table.h"

// Holy scars, energy points, and the shaders that take the place of others.
namespace GameData {

struct holyscar_awake : LuaConfigData {
  TABLE(holyscar_awake);
  COLUMN(int32_t, id);
  COLUMN(int32_t, awake_level);
  COLUMN(int32_t, attr_awake);
};

struct holyscar_reinforce : LuaConfigData {
  TABLE(holyscar_reinforce);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strengh_level);
  COLUMN(int32_t, stairs);
  COLUMN(int32_t, attr);
  COLUMN(MInt, upon_level_costs);
  COLUMN(int32_t, rare_attr);
};

struct holyscar_stairs : LuaConfigData {
  TABLE(holyscar_stairs);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, stairs);
  COLUMN(MInt, upon_stair_costs);
  COLUMN(int32_t, level_limit);
  COLUMN(int32_t, is_broadcast);
};

struct holyscar_up : LuaConfigData {
  TABLE(holyscar_up);
  COLUMN(int32_t, id);
  COLUMN(int32_t, holyscar);
  COLUMN(int32_t, type);
  COLUMN(MInt, holyscar_need);
  COLUMN(int32_t, holyscar_get);
};

struct shader_exchange : LuaConfigData {
  TABLE(shader_exchange);
  COLUMN(int32_t, id);
  COLUMN(Text, lq_shader);
  COLUMN(Text, mq_shader);
  COLUMN(Text, shelter_shader);
};

struct nengliangdian : LuaConfigData {
  TABLE(nengliangdian);
  COLUMN(int32_t, id);
  COLUMN(int32_t, nengliang_level);
  COLUMN(int32_t, attr_add);
  COLUMN(int32_t, dianwei_type);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, name);
};

}  // namespace GameData
