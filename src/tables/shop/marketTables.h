/*
 * Declares the row types behind market_helper and mall_helper. A first class lists its second
 * classes by id, and trade_data rows point to a second class through trade_item_type. Mall goods
 * stand apart from these: market_data rows name their tab in type and carry their own prices.
 */
#pragma once
#include "tables/Table.h"

// The market between players, and the goods of the mall.
namespace GameData {

struct firstclass_sort : LuaConfigData {
  TABLE(firstclass_sort);
  COLUMN(int32_t, id);
  // Ascending order of the classes within one group of apply.
  COLUMN(int32_t, sequence);
  COLUMN(int32_t, name_id);
  COLUMN(LInt, title);
  // The view a class belongs to; GetFirstClassSortByType groups by it.
  COLUMN(int32_t, apply);
  COLUMN(LInt, sacreening_item);
  COLUMN(int32_t, choice);
  // The id 1 in this list is no second class to look up: GetList skips it.
  COLUMN(LInt, secondclass_id);
};

struct secondclass_sort : LuaConfigData {
  TABLE(secondclass_sort);
  COLUMN(int32_t, id);
  COLUMN(int32_t, sequence);
  COLUMN(int32_t, name);
  COLUMN(int32_t, icon);
};

// One row per tradeable item.
struct trade_data : LuaConfigData {
  // Its columns are declared with STORED and an explicit number, 1 to 5, unlike those of the other
  // tables here.
  TABLE(trade_data);
  STORED(1, int32_t, id);
  STORED(2, int32_t, item_id);
  STORED(3, int32_t, trade_item_type);
  // Rows with 1 are kept out of the lists by second class.
  STORED(4, int32_t, want_buy);
  STORED(5, MInt, relationship);
};

struct trade_price : LuaConfigData {
  TABLE(trade_price);
  COLUMN(int32_t, id);
  // If two rows share an item, trade_price_helper uses the first.
  COLUMN(int32_t, item_id);
  COLUMN(LInt, price);
  COLUMN(int32_t, recommend_price);
  COLUMN(NInt, open_server_price);
};

// One row per mall tab.
struct market_type : LuaConfigData {
  TABLE(market_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, coin);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, reset);
  COLUMN(int32_t, max);
  COLUMN(int32_t, auto_max);
  COLUMN(int32_t, is_season);
  COLUMN(LInt, season_coin);
};

// One row per mall goods.
struct market_data : LuaConfigData {
  TABLE(market_data);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, condition);
  // Read from the first row of the table only, as the version of the whole table.
  COLUMN(int32_t, market_version);
  // The tab, compared with the preferred tabs from the global parameters.
  COLUMN(int32_t, type);
  COLUMN(int32_t, item_page);
  COLUMN(int32_t, item_sort);
  COLUMN(int32_t, stock);
  COLUMN(MInt, price);
  // Replaces price whenever it has an entry. Of either cell just the first pair counts.
  COLUMN(MInt, onsale_price);
  COLUMN(int32_t, per_buy_limit);
  COLUMN(int32_t, is_unbind);
  COLUMN(LInt, level_limit);
  COLUMN(LInt, kuafu_level_limit);
  COLUMN(NInt, world_level);
  COLUMN(int32_t, activity_id);
  COLUMN(int32_t, is_season);
  COLUMN(int32_t, disc);
  COLUMN(int32_t, redpoint);
  COLUMN(int32_t, season_show);
  COLUMN(LInt, start_end_time);
};

struct off_market_grid : LuaConfigData {
  TABLE(off_market_grid);
  COLUMN(int32_t, id);
  COLUMN(LInt, refresh_hour);
  COLUMN(int32_t, close_hour);
};

struct off_market_item : LuaConfigData {
  TABLE(off_market_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(int32_t, is_off);
};

struct blackmarket_firstclass : LuaConfigData {
  TABLE(blackmarket_firstclass);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  COLUMN(LInt, secondclass_id);
  COLUMN(int32_t, list);
  COLUMN(int32_t, icon_choose);
};

struct blackmarket_item : LuaConfigData {
  TABLE(blackmarket_item);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  // A list, so an item can belong to several second classes, whereas trade_data has room for one.
  COLUMN(LInt, secondclass_id);
};

struct blackmarket_secondclass : LuaConfigData {
  TABLE(blackmarket_secondclass);
  COLUMN(int32_t, id);
  COLUMN(int32_t, name);
  COLUMN(LInt, firstclass_id);
  COLUMN(int32_t, list);
};

}  // namespace GameData
