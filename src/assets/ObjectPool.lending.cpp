/*
 * Lends pooled objects and instances by path. A request counts a reference on each bundle it
 * knows, has the loader bring in those bundles and what they need, then collects one object per
 * path and answers once, when the last has come. The answers keep the order of the paths, with an
 * empty place where nothing was found. Objects stay counted until somebody releases them, while an
 * instance carries its own releaser. Preloading goes the same way without counting, and the calls
 * at the end go straight to the loader.
 */
#include "assets/AssetAutoReleaser.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/templates/Template.h"
#include "kernel/Method.h"

// Asks for all bundles at once and answers with that of each path; none for an unknown one.
std::vector<BundleRecord*> ObjectPool::LoadAsset(Paths paths, Callback<void()> callback, bool increaseReference) {
  std::vector<BundleRecord*> bundles;
  Names names;
  for (const std::string& path : paths) {
    BundleRecord& bundle = lent(path);
    // lent gives a record even for a path that is unknown, so existence is asked separately. The
    // empty place keeps the answer in step with the paths.
    bundles.push_back(CheckAssetBundleExists(bundle.name) ? &bundle : nullptr);
    if (!bundles.back()) continue;
    // A path that stands twice in the list is counted twice, so each place in the answer has a
    // reference of its own to give back.
    if (increaseReference) increase(bundle);
    const Names& needed = catalogue_.namesOf(bundle);
    // A single known path needs no merged list. The return matters, as the callback has been moved
    // from and must not be passed on again below. A single unknown path never gets here and goes
    // on with an empty list.
    if (paths.size() == 1) {
      _assetLoader->LoadAssetList(needed, std::move(callback), true);
      return bundles;
    }
    names.insert(names.end(), needed.begin(), needed.end());
  }
  _assetLoader->LoadAssetList(names, std::move(callback), true);
  return bundles;
}

// The objects of one request on their way to it.
struct ObjectPool::Lending : Object {
  // Gets the whole lending because instanceOf needs the bundle of each place as well as its
  // object.
  Callback<void(Lending&)> done;
  Handle<AssetLoader> loader;
  std::vector<BundleRecord*> bundles;  // none: unknown
  std::vector<AssetRef> objects;
  // Starts at one for take itself, so that an object which comes while take is still asking can't
  // end the request early. With three bundles, one at hand and two asked for, it goes 1, 2, 3,
  // then 2 at the end of take and 0 with the second answer.
  size_t missing = 1;

  void take() {
    objects.resize(bundles.size());
    for (size_t i = 0; i < bundles.size(); i++) {
      // Unknown bundles and those that aren't loaded keep an empty object and aren't waited for.
      if (!bundles[i] || !bundles[i]->loaded()) continue;
      if ((objects[i] = bundles[i]->taken(bundles[i]->name))) continue;
      missing++;
      // self keeps the lending alive until the answer is there, and i finds the right place in
      // whatever order the answers come.
      loader->GetActiveObjectAsync(bundles[i]->name, [self = Ref<Lending>(this), i](const AssetRef& object) {
        self->objects[i] = object;
        self->arrived();
      });
    }
    arrived();
  }
  void arrived() {
    if (--missing == 0) done(*this);
  }
};

void ObjectPool::lend(Paths paths, Callback<void(Lending&)> done) {
  auto lending = make<Lending>();
  lending->done = std::move(done);
  lending->loader = _assetLoader;
  // take works through bundles, so this list has to be stored before the loader's callback runs.
  lending->bundles = LoadAsset(paths, bind(lending, &Lending::take), true);
}

void ObjectPool::GetObjects(const Names& paths, Callback<void(const std::vector<AssetRef>&)> callback) {
  SCRIPTED(GetObjects, paths, callback);
  // The references stay counted after the answer: releasing them is up to whoever got the objects.
  lend(paths, [callback](Lending& lending) { callback.callIfAlive(lending.objects); });
}
void ObjectPool::GetObject(const std::string& path, Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetObject, path, callback);
  // The string itself serves as a list of one. objects[0] is there even for an unknown path, since
  // take makes a place for each.
  lend({&path, 1}, [callback](Lending& lending) { callback.callIfAlive(lending.objects[0]); });
}
void ObjectPool::GetObject2(const std::string& path, Callback<void(const AssetRef&, const std::string&)> callback) {
  SCRIPTED(GetObject2, path, callback);
  GetObject(path, [callback, path](const AssetRef& object) { callback.callIfAlive(object, path); });
}
void ObjectPool::GetScene(const std::string& path, Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetScene, path, callback);
  GetObject(path, callback);
}
void ObjectPool::GetTextAsset(const std::string& path, Callback<void(const Ref<eng::TextAsset>&)> callback) {
  SCRIPTED(GetTextAsset, path, callback);
  GetObject(path, [callback](const AssetRef& object) { callback.callIfAlive(cast<eng::TextAsset>(object)); });
}
void ObjectPool::GetAudioClips(const Names& paths, Callback<void(const std::vector<Ref<eng::SoundClip>>&)> callback) {
  SCRIPTED(GetAudioClips, paths, callback);
  GetObjects(paths, [callback](const std::vector<AssetRef>& objects) {
    std::vector<Ref<eng::SoundClip>> clips;
    for (const AssetRef& object : objects) clips.push_back(cast<eng::SoundClip>(object));
    callback.callIfAlive(clips);
  });
}
void ObjectPool::GetAudioClip(const std::string& path, Callback<void(const Ref<eng::SoundClip>&)> callback) {
  SCRIPTED(GetAudioClip, path, callback);
  GetObject(path, [callback](const AssetRef& object) { callback.callIfAlive(cast<eng::SoundClip>(object)); });
}

// ---- Instances give their reference back when they are destroyed. Where none is made, because the template is missing
// or its receiver has ended meanwhile, it goes back at once.

eng::Node* ObjectPool::instanceOf(const Lending& lending, size_t i, const AnyCallback& receiver) {
  BundleRecord* bundle = lending.bundles[i];
  // LoadAsset didn't count an unknown path, so there is nothing to give back.
  if (!bundle) return nullptr;
  auto model = cast<eng::Template>(lending.objects[i]);
  // Checked before spawning, since an instance made for a dead receiver would belong to nobody.
  // The count made by LoadAsset goes back here instead of through a releaser.
  if (!model || model->gone() || receiver.dead()) {
    giveBack(*bundle, true);
    return nullptr;
  }
  eng::Node* instance = eng::spawn(model);
  // From here on the releaser stands for the reference. It gets the bundle's name, not the path
  // that was asked for.
  instance->add<AssetAutoReleaser>()->path = bundle->name;
  _assetLoader->DeletePresistAssetBundle2(bundle->name);
  return instance;
}

void ObjectPool::GetGameObjectsAsync(const Names& paths, Callback<void(const Instances&)> callback) {
  SCRIPTED(GetGameObjectsAsync, paths, callback);
  lend(paths, [this, callback](Lending& lending) {
    Instances instances;
    // A place without an instance stays in the list as null, so instances[i] belongs to paths[i].
    // The callback is also the receiver whose end is checked.
    for (size_t i = 0; i < lending.bundles.size(); i++) instances.push_back(instanceOf(lending, i, callback));
    callback.callIfAlive(instances);
  });
}
void ObjectPool::GetGameObjectAsync(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetGameObjectAsync, path, callback);
  lend({&path, 1}, [this, callback](Lending& lending) { callback.callIfAlive(instanceOf(lending, 0, callback)); });
}
void ObjectPool::GetGameObject(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetGameObject, path, callback);
  GetGameObjectAsync(path, std::move(callback));
}
void ObjectPool::GetUIGameObject(const std::string& path, Callback<void(eng::Node*)> callback) {
  SCRIPTED(GetUIGameObject, path, callback);
  GetGameObjectAsync(path, std::move(callback));
}

// Answers before it returns when everything the catalogue lists for the bundle is loaded;
// otherwise it takes the way through the loader. Callers have to cope with both.
void ObjectPool::instantiateAtOnceIfLoaded(const std::string& path, Callback<void(eng::Node*)> callback) {
  BundleRecord& bundle = lent(path);
  const auto isLoaded = [](const auto& need) { return need.bundle->loaded(); };
  if (!std::ranges::all_of(catalogue_.allOf(bundle), isLoaded)) return GetGameObjectAsync(path, std::move(callback));
  // Counted by hand, as this way leaves out LoadAsset. instanceOf then hands the count to the
  // releaser or gives it back.
  increase(bundle);
  // Only carries the bundle and its object to instanceOf: take doesn't run on it, so done and
  // loader stay unset.
  Lending lending;
  lending.bundles = {&bundle};
  lending.objects = {_assetLoader->GetActiveObject(bundle.name)};
  callback.callIfAlive(instanceOf(lending, 0, callback));
}

// ---- Out of bundles that hold many objects

void ObjectPool::GetAnimatorController(const std::string& path, const std::string& assetName,
                                       Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetAnimatorController, path, assetName, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  // This call doesn't go through lend, so it takes the reference itself. The two atlas calls below
  // take none; TessikAtlasUtils counts its atlases on its own.
  IncreaseAssetReference(name);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAnimatorController(name, assetName, std::move(callback));
  else
    callback.callIfAlive(AssetRef());
}
void ObjectPool::GetAtlasObject(const std::string& path, const std::string& spriteName,
                                Callback<void(const AssetRef&)> callback) {
  SCRIPTED(GetAtlasObject, path, spriteName, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAtlasObject(name, spriteName, std::move(callback));
  else
    callback.callIfAlive(AssetRef());
}
void ObjectPool::GetAtlasObjects(const std::string& path, const std::string& name1, const std::string& name2,
                                 Callback<void(const AssetRef&, const AssetRef&)> callback) {
  SCRIPTED(GetAtlasObjects, path, name1, name2, callback);
  const std::string name = ConvertPathToAssetBundleName(path);
  if (CheckAssetBundleExists(name))
    _assetLoader->GetAtlasObjects(name, name1, name2, std::move(callback));
  else
    callback.callIfAlive(AssetRef(), AssetRef());
}

// ---- Without lending, and what the loader answers

void ObjectPool::PreloadAsset(const Names& paths, Callback<void()> callback) {
  SCRIPTED(PreloadAsset, paths, callback);
  LoadAsset(paths, std::move(callback), false);
}
void ObjectPool::LoadAssetByPhysicalPath(const Names& names, Callback<void()> callback) {
  SCRIPTED(LoadAssetByPhysicalPath, names, callback);
  // The names go to the loader as they are: unknown ones aren't sorted out here, and needed
  // bundles aren't added.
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
eng::RoutineHandle ObjectPool::WaitForLoadingAsset() {
  SCRIPTED(WaitForLoadingAsset);
  return _assetLoader->CreateWaitForLoadingAssetCoroutine();
}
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
  // Without a loader the answer is an empty map, not none. The member calls above need the loader
  // to be there.
  AssetLoader* loader = Instance()->_assetLoader.get();
  return loader ? loader->GetActiveAssetDict() : make<BundleMap>();
}
