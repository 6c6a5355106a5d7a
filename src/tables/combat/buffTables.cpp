/*
 * Defines the three tables of buffs that the header declares.
 */
#include "tables/combat/buffTables.h"

namespace GameData {
TABLES(buff, upgrade_buff, kill_exp_monster_buff)
}  // namespace GameData
