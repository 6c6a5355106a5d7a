#pragma once
#include "tables/growth/artifactTables.h"

// A row that is not there is none.
namespace GameData {

class artifact_strengthen_helper : public Object {
  CLASS(artifact_strengthen_helper, Object);
  static Ref<artifact_strengthen> GetConfig(int32_t artifactId, int32_t strengthenLevel);
};

class artifact_fuse_helper : public Object {
  CLASS(artifact_fuse_helper, Object);
  static Ref<artifact_fuse> GetConfig(int32_t artifactId, int32_t composeLevel);
};

class artifact_materials_helper : public Object {
  CLASS(artifact_materials_helper, Object);
  static Ref<artifact_materials> GetConfig(int32_t itemId);
  static Ref<IntIntDictionary> GetDecomposeItemGain(int32_t itemId);  // empty for other items
};

}  // namespace GameData
