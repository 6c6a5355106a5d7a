#pragma once
#include "tables/Table.h"

// Buildings and precious items.
namespace GameData {

struct building : LuaConfigData {
  TABLE(building);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, name);
  COLUMN(int32_t, style_name);
  COLUMN(int32_t, icon01);
  COLUMN(int32_t, icon02);
  COLUMN(LInt, model);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, strength_limit);
  COLUMN(MInt, adv_material);
  COLUMN(MInt, back);
  COLUMN(int32_t, basic_attr);
  COLUMN(int32_t, building_score);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
};

struct building_miracle : LuaConfigData {
  TABLE(building_miracle);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon_small);
  COLUMN(LInt, model);
  COLUMN(int32_t, sort);
  COLUMN(MInt, star_score);
  COLUMN(MInt, level_effect);
  COLUMN(NInt, material_need);
  COLUMN(int32_t, show);
};

struct building_modle : LuaConfigData {
  TABLE(building_modle);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(Text, model);
  COLUMN(int32_t, name);
  COLUMN(int32_t, ui_icon);
  COLUMN(int32_t, bg);
};

struct building_strength : LuaConfigData {
  TABLE(building_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, strength_level);
  COLUMN(int32_t, position);
  COLUMN(MInt, material);
  COLUMN(int32_t, get_exp);
  COLUMN(int32_t, attribute_id);
  COLUMN(int32_t, levelup_exp);
};

struct building_suit : LuaConfigData {
  TABLE(building_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, suit_name);
  COLUMN(LInt, suit_need_part);
  COLUMN(int32_t, suit_level);
  COLUMN(int32_t, suit_attr);
};

struct precious_data : LuaConfigData {
  TABLE(precious_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, big_icon);
  COLUMN(int32_t, level);
  COLUMN(int32_t, quality);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, desc);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, channel);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, extra_atti);
  COLUMN(int32_t, strength_limit);
  COLUMN(MInt, back);
  COLUMN(int32_t, score);
  COLUMN(int32_t, levelup_cost);
};

struct precious_soul : LuaConfigData {
  TABLE(precious_soul);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level);
  COLUMN(int32_t, attri);
  COLUMN(MInt, cost);
  COLUMN(Text, fx);
  COLUMN(int32_t, score);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(Text, extra_fx);
};

struct precious_star : LuaConfigData {
  TABLE(precious_star);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, star_level);
  COLUMN(MInt, material);
  COLUMN(int32_t, star_attr);
  COLUMN(int32_t, score);
};

struct precious_strength : LuaConfigData {
  TABLE(precious_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, strengthen_level);
  COLUMN(int32_t, subtype);
  COLUMN(MInt, material);
  COLUMN(int32_t, get_exp);
  COLUMN(int32_t, attribute_id);
  COLUMN(int32_t, levelup_exp);
  COLUMN(int32_t, score);
};

}  // namespace GameData
