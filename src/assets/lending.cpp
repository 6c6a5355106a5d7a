/*
 * Hands out pooled objects and instances by path through a single route. GetObjects counts a
 * reference on each known bundle, loads it with all it needs and gathers the objects in the order
 * of the paths; the calls for one object, a clip or an instance wrap it and pick or convert its
 * answer. Instances take their reference along in a releaser, while plain objects leave the
 * release to the receiver. Answers come later through callbacks, so whether a receiver still lives
 * is checked when they arrive.
 */
#include "assets/AssetAutoReleaser.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/Template.h"
#include "kernel/Method.h"

// Two parameter packs, because the values needn't have exactly the types that the callback
// declares: one takes const AssetRef& and is given an AssetRef.
template<class... A, class... B> static void answer(const Callback<void(A...)>& callback, const B&... values) {
  if (!callback.dead()) callback(values...);
}

// Answers with the bundle of each path; none for an unknown one.
std::vector<BundleRecord*> ObjectPool::LoadAsset(const Names& paths, Callback<void()> callback,
                                                 bool increaseReference) {
  std::vector<BundleRecord*> bundles;
  Names names;
  for (const std::string& path : paths) {
    BundleRecord& bundle = lent(path);
    // The empty entry holds the place of an unknown path. take, and with it every list of answers,
    // relies on bundles[i] belonging to paths[i].
    bundles.push_back(CheckAssetBundleExists(bundle.name) ? &bundle : nullptr);
    if (!bundles.back()) continue;
    // Counted before the load is asked for, and once per entry: the same path given twice needs
    // two releases.
    if (increaseReference) increase(bundle);
    // Bundles that share a need bring its name in more than once; the list is passed on as it is.
    for (auto& need : catalogue_.allOf(bundle)) names.push_back(need.bundle->name);
  }
  _assetLoader->LoadAssetList(names, std::move(callback), true);
  return bundles;
}

// The objects of one request on their way to it.
struct ObjectPool::Lending : Object {
  std::vector<BundleRecord*> bundles;  // none: unknown
  std::vector<AssetRef> objects;
  size_t missing = 0;
  Callback<void(const std::vector<AssetRef>&)> callback;

  void take(AssetLoader& loader) {
    objects.resize(bundles.size());
    // One for each path and one for take itself, so that the request can't end inside the loop.
    // With one loaded and one unknown bundle it starts at 3, drops to 2 for the unknown one and to
    // 1 at the end of take, and the object brings it to 0. Without any paths the last step answers
    // at once with an empty list.
    missing = bundles.size() + 1;
    for (size_t i = 0; i < bundles.size(); i++)
      if (bundles[i] && bundles[i]->loaded())
        loader.GetActiveObjectAsync(bundles[i]->name, [self = Ref<Lending>(this), i](const AssetRef& object) {
          // self is a reference, so the lending lives until its last object has come, even when
          // nobody else holds it any more.
          self->objects[i] = object;
          self->answered();
        });
      else
        answered();
    answered();
  }
  // Has to be called exactly once for each place, whether it gets an object or stays empty;
  // otherwise the answer never comes.
  void answered() {
    if (--missing == 0) answer(callback, objects);
  }
};

void ObjectPool::GetObjects(const Names& paths, Callback<void(const std::vector<AssetRef>&)> callback) {
  SCRIPTED(GetObjects, paths, callback);
  auto lending = make<Lending>();
  lending->callback = std::move(callback);
  // The lambda holds the lending and the loader while the bundles load. take reads bundles, so the
  // list has to be stored here before the lambda runs.
  lending->bundles = LoadAsset(
      paths, [lending, loader = _assetLoader] { lending->take(*loader); }, true);
}

void ObjectPool::GetObject(const std::string& path, Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetObject, path, callback);
  // objects[0] exists even when the path is unknown, since GetObjects answers with one entry per
  // path. It is empty then.
  GetObjects({path}, [callback](const std::vector<AssetRef>& objects) { answer(callback, objects[0]); });
}
void ObjectPool::GetObject2(const std::string& path, Callback<void(const AssetRef&, const std::string&)> callback) {
  SCRIPTED(GetObject2, path, callback);
  GetObject(path, [callback, path](const AssetRef& object) { answer(callback, object, path); });
}
void ObjectPool::GetScene(const std::string& path, Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetScene, path, callback);
  GetObject(path, callback);
}
void ObjectPool::GetTextAsset(const std::string& path, Callback<void(const Ref<eng::TextAsset>&)> callback) {
  SCRIPTED(GetTextAsset, path, callback);
  GetObject(path, [callback](const AssetRef& object) { answer(callback, cast<eng::TextAsset>(object)); });
}
void ObjectPool::GetAudioClips(const Names& paths, Callback<void(const std::vector<Ref<eng::SoundClip>>&)> callback) {
  SCRIPTED(GetAudioClips, paths, callback);
  GetObjects(paths, [callback](const std::vector<AssetRef>& objects) {
    std::vector<Ref<eng::SoundClip>> clips;
    // An object that is missing still adds an entry, which keeps the clips in step with the paths
    // and lets GetAudioClip rely on clips[0].
    for (const AssetRef& object : objects) clips.push_back(cast<eng::SoundClip>(object));
    answer(callback, clips);
  });
}
void ObjectPool::GetAudioClip(const std::string& path, Callback<void(const Ref<eng::SoundClip>&)> callback) {
  SCRIPTED(GetAudioClip, path, callback);
  GetAudioClips({path}, [callback](const std::vector<Ref<eng::SoundClip>>& clips) { answer(callback, clips[0]); });
}

// ---- Instances give their reference back when they are destroyed. Where there is none, it goes back at once.

eng::Node* ObjectPool::instanceOf(BundleRecord& bundle, const AssetRef& source) {
  auto model = cast<eng::Template>(source);
  // Without an instance there is no releaser to give the reference back later, so that happens
  // here.
  if (!model || model->gone()) return giveBack(bundle, true), nullptr;
  eng::Node* instance = eng::spawn(model);
  // The releaser is given the bundle's name, not the path of the request.
  instance->add<AssetAutoReleaser>()->path = bundle.name;
  _assetLoader->DeletePresistAssetBundle2(bundle.name);
  return instance;
}

// The receiver comes apart from the callback because GetGameObjectAsync wraps its own in a lambda,
// and the end of the original is what counts.
void ObjectPool::lendInstances(const Names& paths, const AnyCallback& receiver,
                               Callback<void(const Instances&)> callback) {
  // The paths are captured by value: they are needed again when the objects come, and the caller's
  // list may be gone by then.
  GetObjects(paths, [this, paths, receiver, callback](const std::vector<AssetRef>& objects) {
    Instances instances(objects.size());
    for (size_t i = 0; i < objects.size(); i++)
      if (BundleRecord& bundle = lent(paths[i]); knows(bundle))
        instances[i] = instanceOf(bundle, receiver.dead() ? nullptr : objects[i]);
    if (!receiver.dead()) callback(instances);
  });
}
void ObjectPool::GetGameObjectsAsync(const Names& paths, Callback<void(const Instances&)> callback) {
  SCRIPTED(GetGameObjectsAsync, paths, callback);
  lendInstances(paths, callback, callback);
}
void ObjectPool::GetGameObjectAsync(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetGameObjectAsync, path, callback);
  // No check for a dead receiver is needed in the lambda, as lendInstances makes it right before
  // the call.
  lendInstances({path}, callback, [callback](const Instances& instances) { callback(instances[0].get()); });
}
void ObjectPool::GetGameObject(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetGameObject, path, callback);
  GetGameObjectAsync(path, std::move(callback));
}
void ObjectPool::GetUIGameObject(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetUIGameObject, path, callback);
  GetGameObjectAsync(path, std::move(callback));
}

// ---- Out of bundles that hold many objects

void ObjectPool::GetAnimatorController(const std::string& path, const std::string& assetName,
                                       Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetAnimatorController, path, assetName, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  // The object doesn't come through GetObjects, so the reference is taken here. The atlas calls
  // below leave counting to their callers.
  IncreaseAssetReference(name);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAnimatorController(name, assetName, std::move(callback));
  else
    answer(callback, AssetRef());
}
void ObjectPool::GetAtlasObject(const std::string& path, const std::string& spriteName,
                                Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetAtlasObject, path, spriteName, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAtlasObject(name, spriteName, std::move(callback));
  else
    answer(callback, AssetRef());
}
void ObjectPool::GetAtlasObjects(const std::string& path, const std::string& name1, const std::string& name2,
                                 Callback<void(const AssetRef&, const AssetRef&)> callback) {
  SCRIPTED(GetAtlasObjects, path, name1, name2, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAtlasObjects(name, name1, name2, std::move(callback));
  else
    answer(callback, AssetRef(), AssetRef());
}

// ---- Without lending, and what the loader answers

void ObjectPool::PreloadAsset(const Names& paths, Callback<void()> callback) {
  SCRIPTED(PreloadAsset, paths, callback);
  // Loads the bundles and what they need but counts nothing, so there is nothing to release
  // afterwards.
  LoadAsset(paths, std::move(callback), false);
}
void ObjectPool::LoadAssetByPhysicalPath(const Names& names, Callback<void()> callback) {
  SCRIPTED(LoadAssetByPhysicalPath, names, callback);
  // Skips the catalogue: the caller has to give the names as the loader knows them, with whatever
  // else is needed.
  _assetLoader->LoadAssetList(names, std::move(callback), true);
}
ObjectPool::AssetRef ObjectPool::GetAssemblyObject(const std::string& name) {
  SCRIPTED(GetAssemblyObject, name);
  return _assetLoader->GetActiveObject(name);
}
Ref<eng::Shader> ObjectPool::GetShader(const std::string& shaderName) {
  SCRIPTED(GetShader, shaderName);
  return _assetLoader->GetActiveShader(shaderName);
}
Bytes ObjectPool::GetLuaAssets(const std::string& name) {
  SCRIPTED(GetLuaAssets, name);
  return _assetLoader->GetLuaAsset(name);
}
void ObjectPool::StopLoadExternalAsset() {
  SCRIPTED(StopLoadExternalAsset);
  _assetLoader->StopLoadExternalAsset();
}
void ObjectPool::ContinueLoadExternalAsset() {
  SCRIPTED(ContinueLoadExternalAsset);
  _assetLoader->ContinueLoadExternalAsset();
}
bool ObjectPool::IsLoadedAsset(const std::string& name) {
  SCRIPTED(IsLoadedAsset, name);
  return _assetLoader->IsLoadedAsset(name);
}
bool ObjectPool::IsActiveObject(const std::string& name) {
  SCRIPTED(IsActiveObject, name);
  return _assetLoader->IsActiveObject(name);
}
bool ObjectPool::HasLoadingAsset() {
  SCRIPTED(HasLoadingAsset);
  return _assetLoader->GetLoadingAssetCount() > 0;
}
bool ObjectPool::IsBusy() {
  SCRIPTED(IsBusy);
  return _assetLoader->isBusy();
}
eng::RoutineHandle ObjectPool::WaitForLoadingAsset() { return _assetLoader->CreateWaitForLoadingAssetCoroutine(); }
Bytes ObjectPool::GetPresistAssetData(const std::string& name) {
  SCRIPTED(GetPresistAssetData, name);
  return _assetLoader->GetPresistAssetData(name);
}
Ref<Map<std::string, int32_t>> ObjectPool::GetAssetLoadedCountSet() {
  SCRIPTED(GetAssetLoadedCountSet);
  return _assetLoader->AssetLoadedCountSet;
}
Ref<BundleMap> ObjectPool::GetActiveAssetDict() {
  SCRIPTED_STATIC(ObjectPool, GetActiveAssetDict);
  AssetLoader* loader = Instance()->_assetLoader.get();
  // Answers with an empty map while the pool has no loader, so callers needn't check for none.
  return loader ? loader->GetActiveAssetDict() : make<BundleMap>();
}
