#pragma once
#include "tables/Table.h"

// Magic elves and what they wear.
namespace GameData {

struct magic_elves_equip : LuaConfigData {
  TABLE(magic_elves_equip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(MInt, desc);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, power_num);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, type);
  COLUMN(int32_t, price);
  COLUMN(int32_t, adv_goal);
  COLUMN(LInt, resourse);
  COLUMN(int32_t, material);
};

struct magic_elves_exp : LuaConfigData {
  TABLE(magic_elves_exp);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(LInt, cost);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, type);
};

struct magic_elves_resourse : LuaConfigData {
  TABLE(magic_elves_resourse);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(Text, resourse);
  COLUMN(int32_t, level);
  COLUMN(int32_t, big);
};

struct magic_elves_sys : LuaConfigData {
  TABLE(magic_elves_sys);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(MInt, list);
  COLUMN(NInt, unlock);
  COLUMN(LInt, resourse);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, resourse_1);
  COLUMN(int32_t, pic);
};

struct magic_elves_wear : LuaConfigData {
  TABLE(magic_elves_wear);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, belong);
  COLUMN(LInt, lock_material);
  COLUMN(int32_t, is_lock);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, icon_lock);
  COLUMN(int32_t, name);
};

}  // namespace GameData
