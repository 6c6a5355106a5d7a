#include "tables/equipment/holyScarTables.h"

namespace GameData {
TABLES(holyscar_awake, holyscar_reinforce, holyscar_stairs, holyscar_up, shader_exchange, nengliangdian)
}  // namespace GameData
