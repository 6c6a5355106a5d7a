/*
 * Finds artifact rows for a pair of artifact and level, or for an item id. The pair lookups search
 * the columns, since a row's own id is neither of the two numbers.
 */
#include "tables/growth/artifactHelpers.h"

#include "tables/rules.h"

namespace GameData {

DESCRIBE(artifact_strengthen_helper, artifact_fuse_helper, artifact_materials_helper)

Ref<artifact_strengthen> artifact_strengthen_helper::GetConfig(int32_t artifactId, int32_t strengthenLevel) {
  SCRIPTED_STATIC(artifact_strengthen_helper, GetConfig, artifactId, strengthenLevel);
  // Both columns must match; the first such row wins.
  return artifact_strengthen::table.first(
      [&](const auto& row) { return row->artifact_id() == artifactId && row->strengthen_level() == strengthenLevel; });
}

Ref<artifact_fuse> artifact_fuse_helper::GetConfig(int32_t artifactId, int32_t composeLevel) {
  SCRIPTED_STATIC(artifact_fuse_helper, GetConfig, artifactId, composeLevel);
  // The level asked for is compared with fuse_time.
  return artifact_fuse::table.first(
      [&](const auto& row) { return row->artifact_id() == artifactId && row->fuse_time() == composeLevel; });
}

// The gain lookup below goes through this one and falls back to an empty dictionary.
BY_ID(artifact_materials_helper, GetConfig, artifact_materials::table[id])
BY_ROW(artifact_materials_helper, GetDecomposeItemGain, GetConfig, row->sold_gain(), make<IntIntDictionary>())

}  // namespace GameData
