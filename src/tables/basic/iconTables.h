#pragma once
#include "tables/Table.h"

// How items are shown and announced.
namespace GameData {

struct icon_item : LuaConfigData {
  TABLE(icon_item);
  STORED(1, int32_t, id);
  STORED(2, Text, icon);  // "" and "0": none
  STORED(3, int32_t, color);
  STORED(4, int32_t, rotate);
  STORED(5, Text, bg);
  STORED(6, Text, icon_grey);
  STORED(7, MInt, relationship);
};

struct season_icon_item : LuaConfigData {
  TABLE(season_icon_item);
  COLUMN(int32_t, id);
  COLUMN(Text, icon);
  COLUMN(Text, bg);
  COLUMN(Text, icon_grey);
  COLUMN(MInt, relationship);
};

// By item.
struct item_rare_show : LuaConfigData {
  TABLE(item_rare_show);
  COLUMN(int32_t, id);
  COLUMN(NInt, rare_notice);  // the lowest and highest world level of each notice
};

// By system tip: which of its arguments, from 1, hold server, player and item.
struct item_rare_sys : LuaConfigData {
  TABLE(item_rare_sys);
  COLUMN(int32_t, id);
  COLUMN(int32_t, servicer);
  COLUMN(int32_t, playername);
  COLUMN(int32_t, item);
};

struct item_use_notice : LuaConfigData {
  TABLE(item_use_notice);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);  // 1: a notice of its own, 2: one for many items
  COLUMN(int32_t, sort);
};

struct item_jump : LuaConfigData {
  TABLE(item_jump);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, p_or_f);
};

struct item_price : LuaConfigData {
  TABLE(item_price);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, diamond_price);
  COLUMN(int32_t, daily_quantity);
};

struct item_replace : LuaConfigData {
  TABLE(item_replace);
  COLUMN(int32_t, id);
  COLUMN(int32_t, sys_id);
  COLUMN(LInt, items);
};

}  // namespace GameData
