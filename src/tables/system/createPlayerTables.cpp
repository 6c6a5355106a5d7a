/*
 * Lists the row types of createPlayerTables.h for the TABLES macro.
 */
#include "tables/system/createPlayerTables.h"

namespace GameData {
TABLES(create_player, create_player_extend, name_cute_first, name_male, name_female)
}  // namespace GameData
