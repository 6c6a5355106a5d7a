/*
 * Lists for TABLES the four row types that mythBeastTables.h declares.
 */
#include "tables/growth/mythBeastTables.h"

namespace GameData {
TABLES(mith_animals, mith_animals_equip, shenshou_fuhun, shenshou_jisi)
}  // namespace GameData
