/*
 * Names in TABLES the nine row types of the chaos battlefield, then the seven of the imperial
 * valley, in the order of battlefieldTables.h.
 */
#include "tables/territory/battlefieldTables.h"

namespace GameData {
TABLES(chaos_battlefield_base, chaos_battlefield_buff_compound, chaos_battlefield_skill, chaos_battlefield_shop,
       chaos_battlefield_monster, chaos_battlefield_combat_rewards, chaos_battlefield_season_rank_rewards,
       chaos_battlefield_sum_rewards, chaos_battlefield_faction_rewards, imperial_valley_activity,
       imperial_valley_group, imperial_valley_coefficient, imperial_valley_hinder, imperial_valley_group_reward,
       imperial_valley_game_reward, imperial_valley_final_reward)
}  // namespace GameData
