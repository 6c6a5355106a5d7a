/*
 * Lists in TABLES the two row types that the header declares.
 */
#include "tables/system/paramTables.h"

namespace GameData {
TABLES(global_params, client_scene_param)
}  // namespace GameData
