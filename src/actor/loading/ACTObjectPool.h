#pragma once
#include "actor/loading/ACTAssetObject.h"
#include "actor/loading/IACTAssetLoader.h"

// Keeps the instances of effects by their paths: one that has ended is switched off and lent again. The first request
// for a path only starts its preload.
class ACTObjectPool : public Object {
  CLASS(ACTObjectPool, Object);
  using Objects = List<Ref<ACTAssetObject>>;
  using OnObject = Callback<void(const Ref<ACTAssetObject>&)>;
  STATIC_FIELD(bool, Optimized, true);  // the holder is made inactive
  CONSTANT(float, USE_TIMEOUT, 300);    // seconds after which nobody is expected to ask for a path again
  FIELD(0, bool, useTimeout, true);
  FIELD(0, Ref<IACTAssetLoader>, assetLoader);
  FIELD(0, Handle<eng::Node>, _poolObj);

  explicit ACTObjectPool(eng::Node& driver);
  void SetAssetLoader(const Ref<IACTAssetLoader>& loader);

  Ref<ACTAssetObject> CreateGameObject(const std::string& path);   // none while it can't be had at once: ask again
  void ReleaseGameObject(const Ref<ACTAssetObject>& assetObject);  // stops it, and leaves it where it is
  void LoadGameObject(const std::string& path, const OnObject& callback);  // one more for the pool
  // The model of a piece of equipment, which is not pooled.
  void LoadGameObject2(int32_t equipId, const IACTAssetLoader::OnInstance& callback, bool isNormalQuality);

  bool IsPreloaded(const std::string& path);  // the first question starts the preload
  Ref<Objects> GetAssetObjectList(const std::string& path);
  Ref<ACTAssetObject> GetUnuseAssetObject(const std::string& path);  // lends it
  Ref<ACTAssetObject> CreateNewAssetObject(eng::Node* gameObject);
  void RecordUseTime(const std::string& path);

  void UnloadUnusedAssets();  // when a scene is left
  void CheckTimeoutAssets();
  void ClearObject(const std::string& path);  // destroys its instances, lent or not
  void ClearPool();

 private:
  enum class Preload { NotAsked, Running, Done };
  struct Shelf {
    Ref<Objects> objects = make<Objects>();
    Preload preload = Preload::NotAsked;
    std::optional<double> lastUse;
    bool isRestocking = false;
  };
  Shelf& shelf(const std::string& path);
  void restock(const std::string& path);

  OrderedMap<std::string, Shelf> _content;
};
