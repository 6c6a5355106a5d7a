/*
 * Declares the columns of the tables behind the draws; the rows hold data and no logic. Many
 * tables are near copies of one another: they share most columns but differ in one name or in the
 * kind of a column. LInt is a flat list, MInt holds pairs, and NInt is a further kind, so code
 * written for one table must be checked against the columns of the next before it is used there.
 */
#pragma once
#include "tables/Table.h"

// Treasure hunts, lotteries and lucky draws.
namespace GameData {

// One row per kind of treasure hunt.
struct lottery_type : LuaConfigData {
  TABLE(lottery_type);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, bg);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  // Pairs and not one amount, in spite of the single item_id beside it.
  COLUMN(MInt, item_num);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, free_reward);
  // Of kind NInt, whereas reward and free_reward are single numbers.
  COLUMN(NInt, lucky_reward);
  COLUMN(MInt, score);
  COLUMN(int32_t, lucky_add);
  COLUMN(int32_t, lucky_point);
  COLUMN(LInt, lucky_item);
  COLUMN(int32_t, market_type);
  COLUMN(int32_t, magic_pool_open);
  COLUMN(MInt, magic_pool_item);
  COLUMN(int32_t, type);
  COLUMN(int32_t, level);
  COLUMN(MInt, series_item);
};

// One row per variant of an egg-hitting activity.
struct egg_lottery : LuaConfigData {
  TABLE(egg_lottery);
  COLUMN(int32_t, id);
  // A flat list, although its name joins three things; the reader must know the order within it.
  COLUMN(LInt, function_worldlevel_reward);
  COLUMN(LInt, show);
  // show is a flat list, but reward is NInt, so the two can't be read alike.
  COLUMN(NInt, reward);
  COLUMN(MInt, target_reward);
  COLUMN(MInt, price);
  COLUMN(MInt, refresh_price);
  // A single number, while refresh_price holds pairs.
  COLUMN(int32_t, refresh_time);
  COLUMN(LInt, rare_item);
  COLUMN(LInt, effect_item);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(LInt, grade_show);
  COLUMN(MInt, lottery_vouchers);
};

// One row per online-time lottery activity.
struct online_lottery : LuaConfigData {
  TABLE(online_lottery);
  COLUMN(int32_t, id);
  COLUMN(LInt, rewards);
  // Rewards, times and world levels are all flat lists of the same kind, so mixing them up still
  // compiles.
  COLUMN(LInt, time);
  COLUMN(LInt, world_level);
};

// deep_sea_lottery has exactly these columns; precious_lottery and magic_elves_lottery add an icon
// list.
struct abyss_lottery : LuaConfigData {
  TABLE(abyss_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(MInt, base_reward);
  COLUMN(int32_t, reward);
  COLUMN(LInt, rare_item);
};

// football_lottery repeats these columns, but its show is a flat list and not NInt.
struct fish_lottery : LuaConfigData {
  TABLE(fish_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(LInt, activity_world_level);
  COLUMN(NInt, show);
  COLUMN(LInt, count_reward_id);
  COLUMN(NInt, special_reward_stairs);
  COLUMN(NInt, reward);
  COLUMN(NInt, special_refresh);
  COLUMN(NInt, special_refresh_limit);
  // Pairs, as are the prices and vouchers below; reward above is NInt.
  COLUMN(MInt, target_reward);
  COLUMN(MInt, price);
  COLUMN(MInt, refresh_price);
  COLUMN(LInt, cross_rare_item);
  COLUMN(LInt, effect_item);
  COLUMN(NInt, grade_show);
  COLUMN(NInt, free_lotterry);
  COLUMN(MInt, lottery_vouchers);
};

struct ws_lottery : LuaConfigData {
  TABLE(ws_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  // The pairs that lottery_type and abyss_lottery call item_num.
  COLUMN(MInt, num);
  // Called show_item in abyss_lottery; the kind is the same.
  COLUMN(LInt, showlist);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, free_reward);
  COLUMN(NInt, lucky_reward);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, bg);
  COLUMN(MInt, base_reward);
  // This column and the three after it have the same names and kinds in lottery_type.
  COLUMN(int32_t, lucky_add);
  COLUMN(int32_t, lucky_point);
  COLUMN(LInt, lucky_item);
  COLUMN(int32_t, market_type);
};

struct pray_lottery : LuaConfigData {
  TABLE(pray_lottery);
  COLUMN(int32_t, id);
  COLUMN(LInt, function_reward);
  // The common and the grand draw have a list each, and each has its own list of effect items.
  COLUMN(LInt, common_show);
  COLUMN(LInt, effect_item);
  COLUMN(LInt, grand_show);
  COLUMN(LInt, effect_grand_item);
  COLUMN(int32_t, pray_grand);
  // Pairs, as are the price and the stairs below, while pray_grand is one number.
  COLUMN(MInt, pray_reward);
  COLUMN(MInt, pray_price);
  COLUMN(MInt, pray_common_item);
  COLUMN(MInt, pray_stairs_reward);
  COLUMN(LInt, special_item);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(MInt, lottery_vouchers);
};

struct peripheral_lottery : LuaConfigData {
  TABLE(peripheral_lottery);
  COLUMN(int32_t, id);
  // A flat list, as are the images and the three notice columns.
  COLUMN(LInt, cross_limit);
  COLUMN(int32_t, reward_id1);
  COLUMN(LInt, image_ui);
  COLUMN(LInt, notice_item);
  COLUMN(LInt, notice_item02);
  COLUMN(LInt, notice_id);
  COLUMN(int32_t, active_id);
  // Pairs; reward_id1 above is a single number.
  COLUMN(MInt, item_cost);
};

struct turntable_lottery : LuaConfigData {
  TABLE(turntable_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  COLUMN(int32_t, reward);
  COLUMN(int32_t, cell_amount);
  COLUMN(LInt, ani_para);
  // NInt, like online_reward; rare_item and icon are flat lists.
  COLUMN(NInt, item_show);
  COLUMN(NInt, online_reward);
  COLUMN(int32_t, times);
  COLUMN(LInt, rare_item);
  // One number with no column for an amount beside it.
  COLUMN(int32_t, cost_item);
  COLUMN(int32_t, gift_activity_id);
  COLUMN(LInt, icon);
};

// Each column is a plain number, even show, which is a list or NInt in other tables here.
struct free_lottery_activity : LuaConfigData {
  TABLE(free_lottery_activity);
  COLUMN(int32_t, id);
  // Inside this struct the name hides GameData::function.
  COLUMN(int32_t, function);
  // Inside this struct the name hides the table lottery_type, so that type must be written with
  // its namespace here.
  COLUMN(int32_t, lottery_type);
  COLUMN(int32_t, activity_type);
  COLUMN(int32_t, show);
  COLUMN(int32_t, times_reward);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, sound);
  COLUMN(int32_t, icon02);
};

// The same columns in the same order as abyss_lottery.
struct deep_sea_lottery : LuaConfigData {
  TABLE(deep_sea_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(MInt, base_reward);
  COLUMN(int32_t, reward);
  COLUMN(LInt, rare_item);
};

// The columns of abyss_lottery, with a list of icons at the end.
struct precious_lottery : LuaConfigData {
  TABLE(precious_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(MInt, base_reward);
  COLUMN(int32_t, reward);
  COLUMN(LInt, rare_item);
  COLUMN(LInt, icon);
};

// Column for column the same as precious_lottery.
struct magic_elves_lottery : LuaConfigData {
  TABLE(magic_elves_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int32_t, max_time);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(MInt, base_reward);
  COLUMN(int32_t, reward);
  COLUMN(LInt, rare_item);
  COLUMN(LInt, icon);
};

struct football_lottery : LuaConfigData {
  TABLE(football_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(LInt, activity_world_level);
  // A flat list, the one difference in kind from fish_lottery; a reader shared by both must treat
  // it apart.
  COLUMN(LInt, show);
  COLUMN(LInt, count_reward_id);
  COLUMN(NInt, special_reward_stairs);
  COLUMN(NInt, reward);
  COLUMN(NInt, special_refresh);
  COLUMN(NInt, special_refresh_limit);
  COLUMN(MInt, target_reward);
  COLUMN(MInt, price);
  COLUMN(MInt, refresh_price);
  COLUMN(LInt, cross_rare_item);
  COLUMN(LInt, effect_item);
  COLUMN(NInt, grade_show);
  COLUMN(NInt, free_lotterry);
  COLUMN(MInt, lottery_vouchers);
};

// One row per lucky lottery.
struct luck_lottery_rate : LuaConfigData {
  TABLE(luck_lottery_rate);
  COLUMN(int32_t, id);
  // One number per row, not a list.
  COLUMN(int32_t, item_reward_id);
};

struct lucky_cat : LuaConfigData {
  TABLE(lucky_cat);
  COLUMN(int32_t, id);
  COLUMN(MInt, price);
  // multiple, weight and is_broadcast are lists, though the last sounds like a single flag.
  COLUMN(LInt, multiple);
  COLUMN(LInt, weight);
  COLUMN(LInt, is_broadcast);
  COLUMN(int32_t, totle_times);
  COLUMN(MInt, cond);
  COLUMN(int32_t, is_lock);
};

struct lucky_cat_icon : LuaConfigData {
  TABLE(lucky_cat_icon);
  COLUMN(int32_t, id);
  COLUMN(int32_t, icon);
  // A single number, where lucky_cat has a list of the same name.
  COLUMN(int32_t, multiple);
  COLUMN(int32_t, list);
};

struct lucky_diamond : LuaConfigData {
  TABLE(lucky_diamond);
  COLUMN(int32_t, id);
  // NInt, while the rewards are pairs.
  COLUMN(NInt, cost);
  COLUMN(MInt, diamond_reward);
  COLUMN(NInt, pro_ctrl1);
  COLUMN(NInt, feed_back_ctrl);
  COLUMN(MInt, reward);
  // Of the same kind as reward but a column of its own, so changing one doesn't change the other.
  COLUMN(MInt, show_reward);
  COLUMN(LInt, pool_ctrl);
  COLUMN(LInt, notice_item);
  COLUMN(LInt, notice_info);
  COLUMN(int32_t, personal_notice_limit);
  COLUMN(LInt, diamond_scale);
};

struct lucky_turntable_reward : LuaConfigData {
  TABLE(lucky_turntable_reward);
  COLUMN(int32_t, id);
  // Reward and cost are both NInt, unlike the pairs that hold most prices here.
  COLUMN(NInt, reward);
  COLUMN(NInt, cost);
};

struct grand_lotto : LuaConfigData {
  TABLE(grand_lotto);
  COLUMN(int32_t, id);
  COLUMN(int32_t, cards_num);
  COLUMN(int32_t, draw_cards);
  COLUMN(int32_t, lucky_num);
  // Pairs, though the other columns ending in _num are single numbers.
  COLUMN(MInt, item_num);
  COLUMN(int32_t, draw_num);
  COLUMN(int32_t, time);
  COLUMN(int32_t, time2);
  COLUMN(int32_t, reward_cards);
  COLUMN(LInt, reward);
  // Not the same column as draw_num above.
  COLUMN(int32_t, draw_times);
};

struct grand_lotto_cards : LuaConfigData {
  TABLE(grand_lotto_cards);
  COLUMN(int32_t, id);
  // Two images in two columns, not a list.
  COLUMN(int32_t, image);
  COLUMN(int32_t, image2);
};

struct grand_lotto_reward : LuaConfigData {
  TABLE(grand_lotto_reward);
  COLUMN(int32_t, id);
  COLUMN(int32_t, reward_name);
  // Hits among the cards and the lucky number are kept in separate columns.
  COLUMN(int32_t, correct_cards);
  COLUMN(int32_t, correct_lucky_num);
  COLUMN(int32_t, reward);
  // Pairs, where reward is a single number; the two can't be swapped.
  COLUMN(MInt, reward2);
  COLUMN(int32_t, image);
  COLUMN(MInt, reward_num);
  COLUMN(int32_t, reward_show);
  COLUMN(int32_t, reward_title);
};

// Close to egg_lottery, but show and grade_show are NInt here, and there are no columns for rare
// or effect items.
struct golden_apple : LuaConfigData {
  TABLE(golden_apple);
  COLUMN(int32_t, id);
  COLUMN(LInt, activity_world_level);
  COLUMN(NInt, show);
  COLUMN(NInt, reward);
  COLUMN(MInt, target_reward);
  COLUMN(MInt, price);
  COLUMN(MInt, refresh_price);
  COLUMN(int32_t, refresh_time);
  COLUMN(int32_t, auto_fix_type);
  COLUMN(NInt, grade_show);
  COLUMN(MInt, lottery_vouchers);
};

struct relic_cube : LuaConfigData {
  TABLE(relic_cube);
  COLUMN(int32_t, id);
  COLUMN(int32_t, auto_fix_type);
  // The list whose counterpart in golden_apple is split into activity_world_level and reward.
  COLUMN(LInt, world_level_reward);
  COLUMN(NInt, show_reward);
  COLUMN(MInt, exchange_reward);
  COLUMN(MInt, open_price);
  COLUMN(MInt, refresh_price);
  // NInt, like show_reward; exchange_reward holds pairs.
  COLUMN(NInt, common_reward);
  COLUMN(int32_t, free_refresh_time);
};

struct rate_show : LuaConfigData {
  TABLE(rate_show);
  COLUMN(int32_t, id);
  COLUMN(int32_t, activities_type);
  // A flat list, whereas lottery_type has a single level.
  COLUMN(LInt, level);
  COLUMN(LInt, instruction);
  COLUMN(int32_t, is_season);
};

// A shorter abyss_lottery: function_id, max_time and base_reward are absent, and skip_to_activity
// is added.
struct thanks_lottery : LuaConfigData {
  TABLE(thanks_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, item_id);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(int32_t, reward);
  COLUMN(LInt, rare_item);
  COLUMN(int32_t, skip_to_activity);
};

struct thanks_renchou : LuaConfigData {
  TABLE(thanks_renchou);
  COLUMN(int32_t, id);
  COLUMN(int32_t, type);
  // Lists hold the time and the name; order, icon and cost are single numbers.
  COLUMN(LInt, time);
  COLUMN(MInt, show_prize_number);
  COLUMN(int32_t, order);
  COLUMN(LInt, name);
  COLUMN(int32_t, icon);
  COLUMN(int32_t, cost);
  COLUMN(int32_t, reward_require);
  COLUMN(int32_t, active_reward);
  // Pairs, while active_reward itself is one number.
  COLUMN(MInt, active_reward_show);
  COLUMN(int32_t, amount);
};

}  // namespace GameData
