/*
 * Finds the asset loader of the running actor system and makes the callbacks that give borrowed
 * paths back to it.
 */
#include "actor/loading/borrow.h"

#include "actor/ACTSystemDriver.h"
#include "actor/loading/ACTObjectPool.h"

IACTAssetLoader& actorAssetLoader() { return *ACTSystemDriver::running().ObjectPool->assetLoader; }

Callback<void()> releaseToActorLoader(const IACTAssetLoader::Paths& paths) {
  // The loader is captured now, so the paths return to the one that lent them even if another is
  // set meanwhile. The list is shared, not copied, so paths rewritten by the loader are the ones
  // released.
  return [paths, loader = Ref(&actorAssetLoader())] {
    if (ACTSystemDriver::GetInstance()) loader->ReleaseAssets(paths);  // else the client is ending
  };
}
