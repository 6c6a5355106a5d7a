/*
 * Hands the 21 row types of its header to TABLES, ten for star energy and eleven for priesthood;
 * each struct declared there is named here once.
 */
#include "tables/equipment/starEnergyTables.h"

namespace GameData {
TABLES(star_energy_item, star_energy_strength, star_energy_subtype_unlock, star_energy_type_unlock, star_energy_suit,
       star_energy_collect, star_energy_filtrate, star_energy_special_effect, star_energy_special_strength,
       star_energy_cloud, priesthood_equip_item, priesthood_equip_strength, priesthood_equip_subtype_unlock,
       priesthood_equip_level_unlock, priesthood_equip_suit, priesthood_equip_collect, priesthood_equip_filtrate,
       priesthood_special_effect, priesthood_special_equip_up, priesthood_equip_magic, priesthood_floor)
}  // namespace GameData
