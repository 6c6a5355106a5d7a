#include "tables/equipment/mountainTables.h"

namespace GameData {
TABLES(mountain_equip_item, mountain_equip_level_up, mountain_exchange, mountain_god_equip_item, mountain_soul_filter,
       mountain_soul_lv, mountain_type_level, mountain_wake_up, mountain_washing_cost, mountain_washing_data,
       mountain_washing_level, mountain_washing_random, water_equip_item, water_equip_level_up, water_god_equip_item,
       water_soul_filter, water_soul_lv, water_type_level, water_wake_up, water_washing_cost, water_washing_data,
       water_washing_level, water_washing_random)
}  // namespace GameData
