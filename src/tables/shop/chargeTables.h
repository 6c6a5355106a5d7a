/*
 * Declares the row types of the top-up tables. Each struct derives from LuaConfigData, names its
 * table with TABLE and its cells with COLUMN, and has an integer id. The helpers fetch a row
 * through the static table of its struct and read a cell by calling the column's name, as in
 * row->rewards().
 */
#pragma once
#include "tables/Table.h"

// Top-up offers and their rewards.
namespace GameData {

// One row per top-up offer.
struct charge : LuaConfigData {
  TABLE(charge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, charge_type);
  COLUMN(int32_t, money_char);
  COLUMN(float, money);
  COLUMN(int32_t, dianquan);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, valid_enable);
  COLUMN(int32_t, sort);
  COLUMN(LInt, show_condition);
  COLUMN(int32_t, season_diamond);
  COLUMN(int32_t, season_icon);
  COLUMN(float, show_money);
  COLUMN(int32_t, extra_diamond);
  COLUMN(int32_t, season_extra_diamond);
};

// Money is a whole number here, but a float in charge, charge_product_id and charge_language.
struct special_charge : LuaConfigData {
  TABLE(special_charge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, platform);
  COLUMN(int32_t, money);
};

struct charge_product_id : LuaConfigData {
  TABLE(charge_product_id);
  COLUMN(int32_t, id);
  COLUMN(float, money);
  COLUMN(Text, app_package_name);
  COLUMN(Text, app_product_id);
};

// Has a second number, id1, beside its own id, so several rows can share one id1 with different
// languages.
struct charge_language : LuaConfigData {
  TABLE(charge_language);
  COLUMN(int32_t, id);
  COLUMN(int32_t, id1);
  COLUMN(int32_t, money_char);
  COLUMN(Text, language_short);
  COLUMN(float, money);
};

struct charge_rebate : LuaConfigData {
  TABLE(charge_rebate);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, rate);
  COLUMN(int32_t, market_ban);
};

// The helper reads two rows of this table: 2 during a season, and 1 otherwise or when 2 is
// missing.
struct first_charge_activities : LuaConfigData {
  TABLE(first_charge_activities);
  COLUMN(int32_t, id);
  COLUMN(MInt, event);
  COLUMN(int32_t, function_id);
  // Not an amount but the id that GetRewardList hands to item_reward_helper to find the reward
  // data.
  COLUMN(int32_t, rewards);
  // Position i here belongs with position i of both caption lists. This list decides how many
  // groups are shown, so a caption past its end is never reached.
  COLUMN(LInt, icon);
  COLUMN(LInt, words_icon01);
  COLUMN(LInt, words_icon02);
  COLUMN(int32_t, default_title);
  COLUMN(MInt, special_title);
};

// One reward step of a daily top-up activity.
struct charge_everyday : LuaConfigData {
  TABLE(charge_everyday);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, diamond_value);
  COLUMN(MInt, reward);
  COLUMN(LInt, fx);
};

// One reward step of an accumulated top-up activity.
struct accumulate_charge : LuaConfigData {
  TABLE(accumulate_charge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // Text here, whereas the column of the same name in first_charge_activities is an MInt.
  COLUMN(Text, event);
  COLUMN(MInt, reward);
  COLUMN(LInt, fx);
  COLUMN(int32_t, if_good);
  COLUMN(int32_t, good_item);
  COLUMN(int32_t, if_best);
  COLUMN(int32_t, best_item);
};

// One reward step of the open-server top-up activity.
struct open_server_accumulate_charge : LuaConfigData {
  TABLE(open_server_accumulate_charge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, diamond_value);
  // A plain list, unlike the MInt reward of the daily and accumulated steps, so code that reads
  // those can't be reused for this one unchanged.
  COLUMN(LInt, reward);
  COLUMN(LInt, fx);
  COLUMN(LInt, world_level);
};

struct recharge_package : LuaConfigData {
  TABLE(recharge_package);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
  COLUMN(Text, package_special_effect);
  COLUMN(int32_t, package_describe);
  COLUMN(int32_t, binding);
  COLUMN(int32_t, package_item);
  COLUMN(int32_t, buy_times);
  COLUMN(int32_t, discount);
  COLUMN(int32_t, original_price);
  COLUMN(int32_t, recharge);
  COLUMN(LInt, special_effect);
};

struct third_party_charge_activity : LuaConfigData {
  TABLE(third_party_charge_activity);
  COLUMN(int32_t, id);
  COLUMN(Text, plat_type);
  COLUMN(int32_t, view_reward);
  COLUMN(float, return_ratio);
  COLUMN(Text, links);
};

// The reward is a single number and good_reward a list, while kr_gift_activity keeps its reward in
// an MInt.
struct kr_first_charge : LuaConfigData {
  TABLE(kr_first_charge);
  COLUMN(int32_t, id);
  COLUMN(int32_t, day);
  COLUMN(int32_t, reward);
  COLUMN(LInt, good_reward);
  COLUMN(int32_t, icon01);
  // An MInt, though icon01 beside it is a single number.
  COLUMN(MInt, icon02);
  COLUMN(int32_t, item_id);
};

struct kr_gift_activity : LuaConfigData {
  TABLE(kr_gift_activity);
  COLUMN(int32_t, id);
  COLUMN(LInt, word);
  COLUMN(MInt, reward);
};

struct kr_gift_word : LuaConfigData {
  TABLE(kr_gift_word);
  COLUMN(int32_t, id);
  COLUMN(int32_t, txt);
  COLUMN(LInt, num_info);
};

struct jp_gift : LuaConfigData {
  TABLE(jp_gift);
  COLUMN(int32_t, id);
  // The only NInt among the top-up columns; the items and icons to show are kept apart from it in
  // two lists.
  COLUMN(NInt, item_reward);
  COLUMN(LInt, item_show);
  COLUMN(LInt, icon);
};

}  // namespace GameData
