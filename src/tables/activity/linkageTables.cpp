/*
 * Hands the seven tables of the linkage events to TABLES.
 */
#include "tables/activity/linkageTables.h"

namespace GameData {
TABLES(link_activity_reward_show, linkage_card_data, linkage_fashion, linkage_hot_activity, linkage_login,
       linkage_monster, linkage_suit)
}  // namespace GameData
