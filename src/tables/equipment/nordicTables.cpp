#include "tables/equipment/nordicTables.h"

namespace GameData {
TABLES(nordic_equip_combine, nordic_equip_hole, nordic_equip_part, nordic_equip_suit, nordic_equip_total,
       nordic_equip_type, forget_equip_combine, forget_equip_hole, forget_equip_part, forget_equip_suit,
       forget_equip_total, forget_equip_type)
}  // namespace GameData
