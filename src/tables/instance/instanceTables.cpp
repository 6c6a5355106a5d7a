/*
 * Lists for the TABLES macro the row types that instanceTables.h declares.
 */
#include "tables/instance/instanceTables.h"

namespace GameData {
TABLES(instance, inst_type_operate, instance_reward, inst_season, instance_doubling_reward, instance_open)
}  // namespace GameData
