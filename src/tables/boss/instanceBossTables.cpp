/*
 * Passes the row types of the header to TABLES in one list; a struct added there belongs here too.
 */
#include "tables/boss/instanceBossTables.h"

namespace GameData {
TABLES(group_inst, group_inst_boss, personal_boss, super_personal_boss, season_myth_boss, season_myth_add_effect,
       season_myth_cave, north_myth_boss, north_myth_floor, imperial_valley_boss, heraldry_boss, law_enforence,
       devil_boss, treasure_house, treasure_house_boss, otherworldly_boss, otherworldly, mainline_boss)
}  // namespace GameData
