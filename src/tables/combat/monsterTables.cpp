/*
 * Lists the monster tables and their value tables for registration.
 */
#include "tables/combat/monsterTables.h"

namespace GameData {
TABLES(monster, monster_value, monster_value_extent, monster_type)
}  // namespace GameData
