#include "tables/equipment/devilTables.h"

namespace GameData {
TABLES(devil_equip_advanced, devil_equip_item, devil_equip_rare_attr, devil_equip_sepcial_effect,
       devil_equip_sepcial_strengthen, devil_equip_strengthen, devil_equip_suit, shengzhuang_diaowen,
       shengzhuang_jiezhuojinjie)
}  // namespace GameData
