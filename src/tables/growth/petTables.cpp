/*
 * Names the twelve row types of the pet header to TABLES, in header order.
 */
#include "tables/growth/petTables.h"

namespace GameData {
TABLES(pet, pet_changeling, pet_plume, pet_equip, pet_equipment_devour, pet_equipment_devour_filter, pet_devour_level,
       pet_devour_new_level, illusion_pets, mount_switch, pet_explore, catch_pet)
}  // namespace GameData
