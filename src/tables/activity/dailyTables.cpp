/*
 * Names the five row types of dailyTables.h for TABLES.
 */
#include "tables/activity/dailyTables.h"

namespace GameData {
TABLES(daily, daily_reward, daily_vitality_level, time_table, transition_activity)
}  // namespace GameData
