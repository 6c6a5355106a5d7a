/*
 * Names the row types of activityTables.h for TABLES, in the order in which the header declares
 * them with TABLE.
 */
#include "tables/activity/activityTables.h"

namespace GameData {
TABLES(activities_function, activities_build_guild, activities_hegemony, activities_get_married, activities_collection,
       activities_exchange, hot_activities_event, hot_activities_reward, event_activities, active_event_gift,
       active_gift, openserver_activity, open_server_login_reward, preview_activity, preview_activity_data, ip_activity)
}  // namespace GameData
