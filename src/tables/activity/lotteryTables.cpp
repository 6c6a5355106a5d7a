/*
 * Hands all the tables of the header, from the treasure hunts and wheels to the grand lotto and
 * the thanks draws, to TABLES, in the order of their declaration.
 */
#include "tables/activity/lotteryTables.h"

namespace GameData {
TABLES(lottery_type, egg_lottery, online_lottery, abyss_lottery, fish_lottery, ws_lottery, pray_lottery,
       peripheral_lottery, turntable_lottery, free_lottery_activity, deep_sea_lottery, precious_lottery,
       magic_elves_lottery, football_lottery, luck_lottery_rate, lucky_cat, lucky_cat_icon, lucky_diamond,
       lucky_turntable_reward, grand_lotto, grand_lotto_cards, grand_lotto_reward, golden_apple, relic_cube, rate_show,
       thanks_lottery, thanks_renchou)
}  // namespace GameData
