#include "world/scenes/SpaceDataLoader.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SpaceDataLoader)

Ref<SpaceData> SpaceDataLoader::LoadById(int32_t mapId, bool isSyncEnterPos) {
  SCRIPTED_STATIC(SpaceDataLoader, LoadById, mapId, isSyncEnterPos);
  NOT_YET();
  return make<SpaceData>();
}
