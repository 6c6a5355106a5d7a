/*
 * Names the small games' row types for TABLES, in header order.
 */
#include "tables/activity/miniGameTables.h"

namespace GameData {
TABLES(yungou_active, magicroll_activities, rush_game_activ, rush_game_item, rush_game_reward, bingo_activity,
       bingo_event, borefire)
}  // namespace GameData
