#include "tables/equipment/magicElfTables.h"

namespace GameData {
TABLES(magic_elves_equip, magic_elves_exp, magic_elves_resourse, magic_elves_sys, magic_elves_wear)
}  // namespace GameData
