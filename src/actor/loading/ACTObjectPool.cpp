/*
 * Lends effect instances from shelves, one for each path, that hold the instances, the state of
 * the preload and the time of the last request. CreateGameObject is meant to be called repeatedly:
 * it first starts the preload, then a load when no instance is free, and gives an instance once
 * there is one. ReleaseGameObject marks it free for the next caller. UnloadUnusedAssets drops
 * shelves that have gone unused too long.
 */
#include "actor/loading/ACTObjectPool.h"

#include "actor/ACTSystemDebug.h"
#include "actor/ACTSystemTools.h"
#include "actor/data/ACTRunTimeData.h"
#include "actor/data/assetPaths.h"
#include "actor/loading/ACTSimpleLoader.h"
#include "assets/handOver.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTObjectPool)

ACTObjectPool::ACTObjectPool(eng::Node& driver)
    : assetLoader(make<ACTSimpleLoader>()), _poolObj(eng::create("ACTObjectPool", &driver)) {
  _poolObj->active(!Optimized);
}

void ACTObjectPool::SetAssetLoader(const Ref<IACTAssetLoader>& loader) {
  SCRIPTED(SetAssetLoader, loader);
  assetLoader = loader;
}

ACTObjectPool::Shelf& ACTObjectPool::shelf(const std::string& path) {
  // Even a mere question about a path leaves a shelf for it. Callbacks look the shelf up again
  // instead of holding the reference, since ClearObject may have removed it by then.
  Shelf* found = _content.tryGet(path);
  return found ? *found : _content.add(path, {});
}

// ---- Lending

Ref<ACTAssetObject> ACTObjectPool::CreateGameObject(const std::string& path) {
  SCRIPTED(CreateGameObject, path);
  if (path.empty()) return nullptr;
  // Noted before the tests below, so a path that is still loading counts as used.
  RecordUseTime(path);
  if (!IsPreloaded(path)) return nullptr;
  if (auto spare = GetUnuseAssetObject(path)) return spare;
  restock(path);
  // The loader may deliver before restock returns, so a second look can already succeed.
  return GetUnuseAssetObject(path);
}

// Effects ask again in every frame, so one load at a time is enough.
void ACTObjectPool::restock(const std::string& path) {
  // The first call reads false, sets the flag and loads; further calls read true and leave. A
  // failed load clears the flag too, so the next request tries again.
  if (std::exchange(shelf(path).isRestocking, true)) return;
  LoadGameObject(path,
                 [self = Ref(this), path](const Ref<ACTAssetObject>&) { self->shelf(path).isRestocking = false; });
}

bool ACTObjectPool::IsPreloaded(const std::string& path) {
  SCRIPTED(IsPreloaded, path);
  if (shelf(path).preload == Preload::NotAsked) {
    // Set before the loader is asked, because it may answer at once: set afterwards, Running would
    // overwrite Done and the path would never count as preloaded.
    shelf(path).preload = Preload::Running;
    assetLoader->PreloadAsset(make<List<std::string>>(std::vector{path}),
                              [self = Ref(this), path] { self->shelf(path).preload = Preload::Done; });
  }
  return shelf(path).preload == Preload::Done;
}

Ref<ACTAssetObject> ACTObjectPool::GetUnuseAssetObject(const std::string& path) {
  SCRIPTED(GetUnuseAssetObject, path);
  const Ref<Objects> objects = GetAssetObjectList(path);
  // Runs backwards, so a removal doesn't shift what is still to be visited: after index 1 of three
  // is removed, index 0 is next and still in its place.
  for (size_t i = objects->size(); i-- > 0;) {
    const Ref<ACTAssetObject> one = (*objects)[i];
    // The node was destroyed elsewhere, so its record is dropped on the way.
    if (!one->gameObject) {
      objects->removeAt(i);
    } else if (!one->isUsed) {
      one->isUsed = true;
      // A released instance still hangs where it last played, so it is detached and its position
      // reset before it is lent.
      one->gameObject->parent(nullptr, false);
      one->gameObject->localPos({});
      return one;
    }
  }
  return nullptr;
}

void ACTObjectPool::ReleaseGameObject(const Ref<ACTAssetObject>& assetObject) {
  SCRIPTED(ReleaseGameObject, assetObject);
  if (!assetObject->gameObject) {
    // The path is the only way to the list that holds this record, so without it nothing can be
    // removed.
    if (assetObject->path.empty()) return ACTSystemDebug::LogError("assetObject.path == null");
    std::erase(GetAssetObjectList(assetObject->path)->items, Ref(assetObject));
  } else if (_poolObj) {
    // The object never left its list while it was lent, so clearing the flag is enough to make it
    // available.
    assetObject->isUsed = false;
    assetObject->Stop();
  }
}

Ref<ACTObjectPool::Objects> ACTObjectPool::GetAssetObjectList(const std::string& path) {
  SCRIPTED(GetAssetObjectList, path);
  return shelf(path).objects;
}

void ACTObjectPool::RecordUseTime(const std::string& path) {
  SCRIPTED(RecordUseTime, path);
  shelf(path).lastUse = eng::realTimeD();
}

// ---- Loading

void ACTObjectPool::LoadGameObject(const std::string& path, const OnObject& callback) {
  SCRIPTED(LoadGameObject, path, callback);
  assetLoader->GetGameObject(path, [self = Ref(this), path, callback](eng::Node* instance) {
    if (!instance) return callback.callIfAlive(nullptr);
    const auto assetObject = self->CreateNewAssetObject(instance);
    assetObject->path = path;
    // Listed before the callback runs, so that a look for a free instance can find it from then
    // on.
    self->GetAssetObjectList(path)->items.push_back(assetObject);
    instance->layerAll(ACTLayerUtils::TransparentFX);
    callback.callIfAlive(assetObject);
  });
}

Ref<ACTAssetObject> ACTObjectPool::CreateNewAssetObject(eng::Node* gameObject) {
  SCRIPTED(CreateNewAssetObject, gameObject);
  const auto assetObject = make<ACTAssetObject>();
  assetObject->gameObject = gameObject;
  // Keeps the new instance switched off until a borrower calls Play, and gathers its parts on the
  // way.
  assetObject->Stop();
  return assetObject;
}

void ACTObjectPool::LoadGameObject2(int32_t equipId, const IACTAssetLoader::OnInstance& callback,
                                    bool isNormalQuality) {
  SCRIPTED(LoadGameObject2, equipId, callback, isNormalQuality);
  const auto data = ACTRunTimeData::GetEquipmentData(equipId);
  if (!data) {
    eng::error(fmt("数据配置错误 equipId = {0}", equipId));
    return callback.callIfAlive(nullptr);
  }
  assetLoader->GetGameObject(pathByQuality(isNormalQuality, data->PrefabPath, data->PrefabPath_L),
                             [equipId, callback](eng::Node* model) {
                               // The error line doesn't end the call: handOver gets the null model
                               // too.
                               if (!model) eng::error(fmt("LoadGameObject error in ACTObjectPool {0}", equipId));
                               handOver(model, callback);
                             });
}

// ---- Clearing

void ACTObjectPool::UnloadUnusedAssets() {
  SCRIPTED(UnloadUnusedAssets);
  CheckTimeoutAssets();
}

void ACTObjectPool::CheckTimeoutAssets() {
  SCRIPTED(CheckTimeoutAssets);
  if (!useTimeout) return;
  // A path without a recorded use is kept. One last used at second 100 goes when the clock is past
  // 400. ClearObject gets a copy of the path, because it removes the entry that owns the original.
  for (const auto& [path, one] : _content)
    if (one.lastUse && eng::realTimeD() - *one.lastUse > USE_TIMEOUT) ClearObject(std::string(path));
}

void ACTObjectPool::ClearObject(const std::string& path) {
  SCRIPTED(ClearObject, path);
  // Held by its own Ref, so the list outlives the shelf removed next. The preload state goes with
  // the shelf, and a later request starts from the beginning.
  const Ref<Objects> objects = GetAssetObjectList(path);
  _content.remove(path);
  for (const Ref<ACTAssetObject>& one : *objects)
    if (one->gameObject) eng::destroy(one->gameObject.get());
}

void ACTObjectPool::ClearPool() {
  SCRIPTED(ClearPool);
  // Takes every shelf, whatever its last use, and so destroys lent instances too.
  for (const auto& [path, one] : _content) ClearObject(std::string(path));
}
