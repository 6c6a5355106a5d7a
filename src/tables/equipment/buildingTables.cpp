#include "tables/equipment/buildingTables.h"

namespace GameData {
TABLES(building, building_miracle, building_modle, building_strength, building_suit, precious_data, precious_soul,
       precious_star, precious_strength)
}  // namespace GameData
