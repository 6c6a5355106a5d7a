/*
 * Declares the row types of the shop tables, one struct per table, with a typed member for each
 * column. The rows hold data only; lookups and price rules are in the helpers that read them.
 * Costs come in two shapes, a plain number or a map of numbers, so check the column's type before
 * using one.
 */
#pragma once
#include "tables/Table.h"

// Prices that rise with each purchase, and the smaller shops.
namespace GameData {

// One row per price scheme.
struct price_list : LuaConfigData {
  TABLE(price_list);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // The item type from which price_list_helper creates the currency item.
  COLUMN(int32_t, currency_type);
  // Maps the number of a purchase to its price, as in 1:10, 5:20. The underscore is needed because
  // a member function can't bear the name of its own struct.
  COLUMN(MInt, price_list_);
};

// One row per goods of a flash sale.
struct flash_sell : LuaConfigData {
  TABLE(flash_sell);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, item_id);
  COLUMN(int32_t, limit_type);
  COLUMN(int32_t, num);
  COLUMN(int32_t, personal_buy_limit);
  COLUMN(int32_t, round);
  COLUMN(int32_t, price);
  COLUMN(int32_t, original_price);
  COLUMN(int32_t, time_type);
  COLUMN(Text, sell_time);
  COLUMN(int32_t, is_unbind);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, fx);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, coupon);
  COLUMN(int32_t, sale_limit);
};

// One row per goods of the free-buy activity.
struct free_shop : LuaConfigData {
  TABLE(free_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, model_type);
  COLUMN(int32_t, model_id);
  COLUMN(NFloat, show_params_in_ui);
  COLUMN(MInt, price);
  COLUMN(int32_t, return_hours);
  COLUMN(MInt, return_item);
  COLUMN(int32_t, combat_value);
};

// The name is a number here, while token and title are texts.
struct token_shop : LuaConfigData {
  TABLE(token_shop);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(int32_t, type);
  COLUMN(int32_t, sub_type);
  COLUMN(LInt, level);
  COLUMN(Text, token);
  COLUMN(Text, title);
  COLUMN(int32_t, show_source);
  COLUMN(int32_t, show);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, order);
};

// Unlike the other rows here, this one declares its fields with STORED and an explicit number,
// running from 1 to 12 without a gap or a repeat.
struct token_shop_item : LuaConfigData {
  TABLE(token_shop_item);
  STORED(1, int32_t, id);
  STORED(2, int32_t, good_type);
  STORED(3, int32_t, item_id);
  STORED(4, int32_t, shop_id);
  STORED(5, int32_t, sort_id);
  STORED(6, LInt, vocation);
  STORED(7, MInt, active);
  STORED(8, MInt, rule);
  STORED(9, int32_t, daily_limit);
  STORED(10, MInt, cost);
  STORED(11, int32_t, total_limit);
  STORED(12, MInt, relationship);
};

// Both prices are plain numbers, while item_id is a map.
struct cross_sale : LuaConfigData {
  TABLE(cross_sale);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(MInt, item_id);
  COLUMN(LInt, world_level);
  COLUMN(int32_t, onsale_price);
  COLUMN(int32_t, price);
  COLUMN(int32_t, personal_buy_limit);
  COLUMN(int32_t, unbind);
  COLUMN(int32_t, sort);
  COLUMN(int32_t, fx);
  COLUMN(int32_t, notice);
  COLUMN(NInt, extra_reward);
  COLUMN(LInt, condition);
  COLUMN(Text, show);
};

// Here item is a list of numbers, unlike the single item of resale.
struct yellow_diamond_market : LuaConfigData {
  TABLE(yellow_diamond_market);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, item);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, level);
  COLUMN(LInt, fx);
  COLUMN(int32_t, times);
  COLUMN(LInt, old_id);
  COLUMN(int32_t, condition);
};

// Both cost and past_cost are maps, so neither can be compared as one number.
struct resale : LuaConfigData {
  TABLE(resale);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item);
  COLUMN(MInt, show_item);
  COLUMN(int32_t, is_broadcast);
  COLUMN(MInt, cost);
  COLUMN(int32_t, tab);
  COLUMN(MInt, past_cost);
  COLUMN(int32_t, limit);
};

struct resale_tab : LuaConfigData {
  TABLE(resale_tab);
  COLUMN(int32_t, id);
  COLUMN(MInt, sales_way);
  COLUMN(int32_t, type_name);
  COLUMN(int32_t, show_up);
  COLUMN(int32_t, num_limit);
};

}  // namespace GameData
