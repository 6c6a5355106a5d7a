/*
 * Names the row types of races and battle passes for TABLES, in header order.
 */
#include "tables/activity/rankActivityTables.h"

namespace GameData {
TABLES(rank_activities, rank_activities_list, rank_activities_task, series_rank_activities,
       series_rank_activities_event, series_extra_activities, series_battlepass, battle_pass)
}  // namespace GameData
