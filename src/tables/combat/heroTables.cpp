/*
 * Lists the hero, skin and robot AI tables for registration.
 */
#include "tables/combat/heroTables.h"

namespace GameData {
TABLES(hero, skin_data, robot_ai_control)
}  // namespace GameData
