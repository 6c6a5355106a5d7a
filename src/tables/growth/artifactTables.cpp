/*
 * Names the header's five artifact row types in one list.
 */
#include "tables/growth/artifactTables.h"

namespace GameData {
TABLES(artifact_equip, artifact_strengthen, artifact_fuse, artifact_materials, artifact_tab)
}  // namespace GameData
