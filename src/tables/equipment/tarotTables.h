/*
 * Declares 24 config row types in two runs of twelve, tarots first and then servants in the same
 * order. Each derives from LuaConfigData, with TABLE for its table and COLUMN for its fields. A
 * tarot table and its servant twin are unrelated types to the compiler, so a column added to one
 * does not appear in the other. Seven of the pairs have identical columns in identical order;
 * type, fate, fate_active, shop and their twins do not.
 */
#pragma once
#include "tables/Table.h"

// Tarot cards and servants: two lines of equipment that grow alike.
namespace GameData {

// Has two columns that servants_type lacks, icon_small and mini_icon. The other 18 are shared,
// though partly in another order.
struct tarot_type : LuaConfigData {
  TABLE(tarot_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, quality);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, frame);
  COLUMN(int32_t, model);
  COLUMN(int32_t, star_icon);
  COLUMN(LInt, show_params_ui);
  COLUMN(LInt, show_params_fate);
  COLUMN(LInt, show_params_go);
  COLUMN(int32_t, base_attr);
  COLUMN(int32_t, power);
  COLUMN(int32_t, strength);
  COLUMN(MInt, activate_cost);
  COLUMN(MInt, resolve);
  // LInt, while equip_num in tarot_star is a single int32_t; the two columns are read differently.
  COLUMN(LInt, unlock_equip_num);
  COLUMN(LInt, show_monster);
  COLUMN(int32_t, monster);
  COLUMN(int32_t, icon_small);
  COLUMN(int32_t, mini_icon);
};

// Shares type and power with tarot_star, but its attribute column is level_attr, where that row
// has star_attr.
struct tarot_level : LuaConfigData {
  TABLE(tarot_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, level_attr);
  COLUMN(int32_t, power);
};

struct tarot_star : LuaConfigData {
  TABLE(tarot_star);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, star);
  COLUMN(MInt, cost);
  COLUMN(int32_t, star_attr);
  COLUMN(int32_t, power);
  COLUMN(int32_t, equip_num);
  COLUMN(int32_t, equip_quality);
};

// Same 17 columns as servants_equip. attr and sup_attr are single int32_t values, not LInt or
// MInt.
struct tarot_equip : LuaConfigData {
  TABLE(tarot_equip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, sup_attr);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(MInt, soul_back_item);
  COLUMN(int32_t, exclusive);
};

struct tarot_equip_combine : LuaConfigData {
  TABLE(tarot_equip_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, subtab);
  COLUMN(int32_t, tab_name);
  COLUMN(int32_t, subtab_name);
  COLUMN(int32_t, complex);
  COLUMN(MInt, success_rate);
  // LInt, while the materials column below it is MInt, so the two cannot go through the same code.
  COLUMN(LInt, equip_materials);
  COLUMN(MInt, materials);
  COLUMN(int32_t, list);
  COLUMN(int32_t, tips);
};

struct tarot_fate : LuaConfigData {
  TABLE(tarot_fate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  // The counterpart in servants_fate is include_servants, also LInt; code for both lines has to
  // pick the column by type.
  COLUMN(LInt, include_tarots);
};

// Twin of servants_fate_active. The list column is tarots_list here and servants_list there, and
// it stands at another place in the row.
struct tarot_fate_active : LuaConfigData {
  TABLE(tarot_fate_active);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, attr);
  COLUMN(NInt, work_effect);
  // NInt like work_effect above it, while the condition of supreme_suit is LInt.
  COLUMN(NInt, condition);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, power);
  COLUMN(int32_t, score);
  COLUMN(int32_t, sort);
  COLUMN(LInt, attr_client);
  COLUMN(LInt, tarots_list);
};

// Has work_effect like tarot_fate_active, but no power column, which tarot_fate_active and
// tarot_fate_strength both have.
struct tarot_fate_stage : LuaConfigData {
  TABLE(tarot_fate_stage);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, stage_type);
  COLUMN(int32_t, stage_level);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, need_level);
  COLUMN(int32_t, attr);
  COLUMN(NInt, work_effect);
};

struct tarot_fate_strength : LuaConfigData {
  TABLE(tarot_fate_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
  COLUMN(int32_t, power);
};

// From here on the servant twins are called servant_crystal, servant_shop and servant_trial,
// without the s that the other nine carry.
struct tarot_crystal : LuaConfigData {
  TABLE(tarot_crystal);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(MInt, crystal_save_limit);
  COLUMN(int32_t, plunder_progress);
  COLUMN(MInt, plunder_reward);
  COLUMN(MInt, cost);
  COLUMN(int32_t, immortal);
  COLUMN(int32_t, buff);
};

struct tarot_shop : LuaConfigData {
  TABLE(tarot_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  // LInt here but NInt in servant_shop: the goods of the two shops have different shapes.
  COLUMN(LInt, goods);
  COLUMN(MInt, refresh_cost);
  COLUMN(int32_t, refresh_cd);
};

// Same nine columns as servant_trial; reward is a single int32_t, not MInt like plunder_reward in
// tarot_crystal.
struct tarot_trial : LuaConfigData {
  TABLE(tarot_trial);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, time);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_num);
  COLUMN(int32_t, score);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, population);
};

// Lacks icon_small and mini_icon of tarot_type, so shared code must not count on them.
struct servants_type : LuaConfigData {
  TABLE(servants_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, quality);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, model);
  COLUMN(LInt, show_params_ui);
  COLUMN(int32_t, power);
  COLUMN(int32_t, strength);
  COLUMN(MInt, activate_cost);
  COLUMN(MInt, resolve);
  COLUMN(int32_t, base_attr);
  COLUMN(LInt, unlock_equip_num);
  COLUMN(int32_t, star_icon);
  COLUMN(int32_t, frame);
  COLUMN(LInt, show_params_fate);
  COLUMN(LInt, show_params_go);
  COLUMN(int32_t, monster);
  COLUMN(LInt, show_monster);
};

struct servants_level : LuaConfigData {
  TABLE(servants_level);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, exp);
  COLUMN(int32_t, level_attr);
  COLUMN(int32_t, power);
};

struct servants_star : LuaConfigData {
  TABLE(servants_star);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, star);
  COLUMN(MInt, cost);
  COLUMN(int32_t, star_attr);
  COLUMN(int32_t, power);
  COLUMN(int32_t, equip_num);
  COLUMN(int32_t, equip_quality);
};

// Column for column like tarot_equip, in name, type and order.
struct servants_equip : LuaConfigData {
  TABLE(servants_equip);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, subtype);
  COLUMN(int32_t, quality);
  COLUMN(int32_t, star);
  COLUMN(int32_t, attr);
  COLUMN(int32_t, sup_attr);
  COLUMN(int32_t, is_broadcast);
  COLUMN(LInt, look);
  COLUMN(int32_t, drop_range);
  COLUMN(MInt, sell_price);
  COLUMN(int32_t, level_need);
  COLUMN(int32_t, score);
  COLUMN(MInt, soul_back_item);
  COLUMN(int32_t, exclusive);
};

struct servants_equip_combine : LuaConfigData {
  TABLE(servants_equip_combine);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, tab);
  COLUMN(int32_t, subtab);
  COLUMN(int32_t, tab_name);
  COLUMN(int32_t, subtab_name);
  COLUMN(int32_t, complex);
  COLUMN(MInt, success_rate);
  COLUMN(LInt, equip_materials);
  COLUMN(MInt, materials);
  COLUMN(int32_t, list);
  COLUMN(int32_t, tips);
};

// icon comes last here and before the list column in tarot_fate; match the two by name.
struct servants_fate : LuaConfigData {
  TABLE(servants_fate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, include_servants);
  COLUMN(int32_t, icon);
};

// Same eleven columns as tarot_fate_active once servants_list is put in the place of tarots_list.
struct servants_fate_active : LuaConfigData {
  TABLE(servants_fate_active);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, attr);
  COLUMN(NInt, work_effect);
  COLUMN(LInt, servants_list);
  COLUMN(NInt, condition);
  COLUMN(int32_t, desc);
  COLUMN(int32_t, power);
  COLUMN(int32_t, score);
  COLUMN(int32_t, sort);
  COLUMN(LInt, attr_client);
};

struct servants_fate_stage : LuaConfigData {
  TABLE(servants_fate_stage);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, stage_type);
  COLUMN(int32_t, stage_level);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, need_level);
  COLUMN(int32_t, attr);
  COLUMN(NInt, work_effect);
};

struct servants_fate_strength : LuaConfigData {
  TABLE(servants_fate_strength);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
  COLUMN(int32_t, power);
};

// First of the three types with the prefix servant_ instead of servants_.
struct servant_crystal : LuaConfigData {
  TABLE(servant_crystal);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(MInt, crystal_save_limit);
  COLUMN(int32_t, plunder_progress);
  COLUMN(MInt, plunder_reward);
  COLUMN(MInt, cost);
  COLUMN(int32_t, immortal);
  COLUMN(int32_t, buff);
};

// Goes beyond tarot_shop by goods_num, attr and cost, and its goods is NInt instead of LInt. Code
// for one shop cannot simply be copied to the other.
struct servant_shop : LuaConfigData {
  TABLE(servant_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(MInt, goods_num);
  COLUMN(NInt, goods);
  COLUMN(MInt, refresh_cost);
  COLUMN(int32_t, refresh_cd);
  COLUMN(int32_t, attr);
  COLUMN(MInt, cost);
};

struct servant_trial : LuaConfigData {
  TABLE(servant_trial);
  COLUMN(int32_t, id);
  COLUMN(int32_t, level);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, time);
  COLUMN(int32_t, monster_id);
  COLUMN(int32_t, monster_num);
  COLUMN(int32_t, score);
  COLUMN(int32_t, limit);
  COLUMN(int32_t, population);
};

}  // namespace GameData
