/*
 * Registers the five config row types of the header as tables.
 */
#include "tables/system/functionTables.h"

namespace GameData {
TABLES(function, function_open_preview, function_open_introduction, function_recommend, function_shield)
}  // namespace GameData
