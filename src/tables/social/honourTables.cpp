/*
 * Names each row type of honourTables.h once for the TABLES macro.
 */
#include "tables/social/honourTables.h"

namespace GameData {
TABLES(achievement_data, achievement_firstclass_sort, achievement_secondclass_sort, achievement_preview, fight_achieve,
       title, realm)
}  // namespace GameData
