/*
 * Lists the tables of the territory war that seasonWarTables.h declares. The generations are not
 * equally complete: colors, week rewards and drops begin with the second, combine exists for the
 * second and third, jiameng for the third and fourth, reward_type for the third alone, and the
 * god, team and zone tables for the fourth alone. Code that picks a table by generation has to
 * allow for these gaps.
 */
#include "tables/season/seasonWarTables.h"

namespace GameData {
TABLES(cross_territory_season, cross_territory2_season, cross_territory3_season, cross_territory4_season,
       cross_territory_season_camp, cross_territory2_season_camp, cross_territory3_season_camp,
       cross_territory4_season_camp, cross_territory2_season_color, cross_territory3_season_color,
       cross_territory4_season_color, cross_territory_season_line, cross_territory2_season_line,
       cross_territory3_season_line, cross_territory4_season_line, cross_territory_season_open,
       cross_territory2_season_open, cross_territory3_season_open, cross_territory4_season_open,
       cross_territory_season_reward, cross_territory2_season_reward, cross_territory3_season_reward,
       cross_territory4_season_reward, cross_territory2_season_week_reward, cross_territory3_season_week_reward,
       cross_territory4_season_week_reward, cross_territory2_season_drop, cross_territory3_season_drop,
       cross_territory4_season_drop, cross_territory2_season_combine, cross_territory3_season_combine,
       cross_territory3_season_jiameng, cross_territory4_season_jiameng, cross_territory3_season_reward_type,
       cross_territory4_god_refresh, cross_territory4_god_treasure, cross_territory4_team_treasure,
       cross_territory4_zone)
}  // namespace GameData
