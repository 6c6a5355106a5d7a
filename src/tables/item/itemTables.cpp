/*
 * Lists the item row types, and those that extend them, for the TABLES macro.
 */
#include "tables/item/itemTables.h"

namespace GameData {
TABLES(item_common, item_common_extent, item_equipment, item_channel, item_gem, item_dragon_jade, item_shengyin,
       item_shengyin_extent, item_holyscar, castsoul_decorate, special_material, item_expire_data, get_item_tips,
       gear_gain)
}  // namespace GameData
