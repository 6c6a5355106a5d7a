/*
 * Names in TABLES, in the header's order, each of the row types that platformTables.h declares.
 */
#include "tables/system/platformTables.h"

namespace GameData {
TABLES(special_platform, special_platform_serverlist, platform_info_change, notification, login_notic, push,
       phone_notice, login_push, channel, share, sns_set, ios_search, report, vip_authentication, wenjuan_import,
       wenjuan_question, server_submit, personal_submit)
}  // namespace GameData
