/*
 * Declares twelve config row types, nine for star veins and three for sz. Each names its table
 * with TABLE and its fields with COLUMN on top of LuaConfigData. Columns with the same name do not
 * always have the same type across these structs, so check the declaration before moving code from
 * one to another.
 */
#pragma once
#include "tables/Table.h"

// Star veins, and sacred equipment (sz).
namespace GameData {

// desc is MInt in this row, not the int32_t used for desc in the star energy items.
struct starvein_equip : LuaConfigData {
  TABLE(starvein_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, strengthen_limit);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, is_broadcast);
  COLUMN(MInt, material);
  COLUMN(int32_t, stack);
  COLUMN(MInt, desc);
  COLUMN(int32_t, channel);
};

// Repeats 13 columns of starvein_equip, but has no strengthen_limit, material, desc or channel;
// evolution_level, effect, evoltic_item and cost are its own.
struct starvein_evol : LuaConfigData {
  TABLE(starvein_evol);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, icon);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, stack);
  COLUMN(int32_t, quality);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, evolution_level);
  COLUMN(MInt, effect);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, evoltic_item);
  COLUMN(MInt, cost);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, attr);
};

struct starvein_strengthen : LuaConfigData {
  TABLE(starvein_strengthen);
  COLUMN(int32_t, id);
  COLUMN(int32_t, strengthen_level);
  COLUMN(MInt, cost);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, attr_effect);
};

struct starvein_call : LuaConfigData {
  TABLE(starvein_call);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(MInt, cost);
  COLUMN(int32_t, attr);
};

struct starvein_hole : LuaConfigData {
  TABLE(starvein_hole);
  COLUMN(int32_t, id);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
  COLUMN(int32_t, type);
};

// Same six columns as starvein_hole, with tab and subtype in swapped order; it is still a separate
// type.
struct starvein_hole_buy : LuaConfigData {
  TABLE(starvein_hole_buy);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
  COLUMN(int32_t, type);
};

// The columns of starvein_hole without attr and cost.
struct starvein_holez : LuaConfigData {
  TABLE(starvein_holez);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, type);
};

// Differs from sz_suit in type as well as in name: suit_attr is NInt and name int32_t, against an
// MInt attr and an LInt name.
struct starvein_suit : LuaConfigData {
  TABLE(starvein_suit);
  COLUMN(int32_t, id);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, name);
  COLUMN(NInt, suit_attr);
};

struct starvein_tabs : LuaConfigData {
  TABLE(starvein_tabs);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, iconbg);
};

struct sz_equip : LuaConfigData {
  TABLE(sz_equip);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, rare_attr);
  COLUMN(int32_t, type);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, stack);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, suit_id);
  COLUMN(int32_t, is_broadcast);
  COLUMN(int32_t, exp_xinlian);
  COLUMN(int32_t, style);
};

struct sz_suit : LuaConfigData {
  TABLE(sz_suit);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, type);
  COLUMN(MInt, attr);
  COLUMN(int32_t, star_limit);
  COLUMN(int32_t, is_boardcast);
};

// Like starvein_tabs, but without iconbg.
struct sz_tabs : LuaConfigData {
  TABLE(sz_tabs);
  COLUMN(int32_t, id);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
};

}  // namespace GameData
