/*
 * Names the row types for signing in, levels, returning and inviting for TABLES, in the order of
 * the header.
 */
#include "tables/activity/welfareTables.h"

namespace GameData {
TABLES(sign_in_month, level_rewards, login_week, login_rewards, month_login_reward, free_month_reward, back_activity,
       back_friend_define, back_friend_lv_reward, back_friend_reward, back_friend_treasure, invite, invite_friends,
       invite_shared_data, recall_activity)
}  // namespace GameData
