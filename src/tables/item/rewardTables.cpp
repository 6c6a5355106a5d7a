/*
 * Sets up the tables for the six reward row types that the header declares.
 */
#include "tables/item/rewardTables.h"

namespace GameData {
TABLES(item_reward, item_reward_extent, item_reward_season_adjust, reward_addition, level_autofix, world_level)
}  // namespace GameData
