#pragma once
#include "world/space/SpaceData.h"

// Reads the files of spaces, each once.
class SpaceDataLoader : public Object {
  CLASS(SpaceDataLoader, Object);
  static Ref<SpaceData> LoadById(int32_t mapId, bool isSyncEnterPos);
};
