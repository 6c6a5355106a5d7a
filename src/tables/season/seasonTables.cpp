/*
 * Lists the season tables that seasonTables.h declares, so a struct that is added there needs its
 * name in this list as well.
 */
#include "tables/season/seasonTables.h"

namespace GameData {
TABLES(cross_territory_season_icon_effect, cross_territory2_season_icon_effect, cross_territory3_season_icon_effect,
       cross_territory4_season_icon_effect, season, season_calendar, season_initialization, season_initialization2,
       season_history_goal, season_reward, season_rank_reward, season_manor_week_reward, season_initial_vip_reward,
       season_settlement_background, season_war_spirit_list, season_world_add_effect)
}  // namespace GameData
