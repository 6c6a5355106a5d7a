#include "tables/equipment/magicEquipTables.h"

namespace GameData {
TABLES(magic_equip, magic_equip_suit)
}  // namespace GameData
