/*
 * Hands out the objects of loaded bundles and unloads both again. The asynchronous getters go
 * through request, which answers at once from the BundleRecord or queues the wish there and starts
 * takeObjects, unless that is already at work on the bundle. The routine fills the record's
 * objects, and answer reads them back through objectOf for whoever waits. DeleteAssetImmediate
 * works on the same record: setting its taking to 0 is what stops a routine that is still waiting
 * for the engine.
 */
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"

// ---- Objects out of loaded bundles. Each is taken out once; who asks while that goes on waits, with the name of what
// he wants.

static bool isRefused(const std::string& name) {
  if (name.empty()) eng::error("ActiveOjbect physicalPath can not by null or empty!!," + name);
  return name.empty();
}
// The name alone decides. With atlas/ anywhere in it there are only sprites, unless it is a .json:
// atlas/a.json has a main object, atlas/a has none.
static bool hasMain(const std::string& name) {
  return !name.ends_with(".folder") && (!contains(name, "atlas/") || name.ends_with(".json"));
}

// A stand-in for an atlas has no list of its sprites: it makes whichever is asked for.
static bool makesAny(const BundleRecord& bundle) { return bundle.bundle && bundle.bundle->names().empty(); }

static Ref<eng::Asset> objectOf(const BundleRecord& bundle, const std::string& name) {
  return makesAny(bundle) ? bundle.bundle->load(name) : bundle.taken(name);
}

// What a callback throws is its own affair.
static void answer(const BundleRecord& bundle, const ObjectRequest& request) {
  const AnyCallback& callback = request.two ? static_cast<const AnyCallback&>(request.two) : request.one;
  if (callback.dead()) return;
  // A throw ends here, so the others who are answered in the same round still get their objects
  // and takeObjects can go on.
  try {
    if (request.two)
      request.two(objectOf(bundle, request.first), objectOf(bundle, request.second));
    else
      request.one(objectOf(bundle, request.first));
  } catch (...) {
    eng::error(fmt("OnLoadAssetCallback Error, Function Name:{0},{1}", callback.name(), currentErrorMessage()));
  }
}

void AssetLoader::request(const std::string& name, ObjectRequest request) {
  if (isRefused(name) || (request.kind == ObjectRequest::Main && !hasMain(name)))
    return answer(BundleRecord(name), request);
  BundleRecord& bundle = record(name);
  if (!bundle.loaded())
    eng::error("ActiveObject not found!! physicalPath: " + name +
               (request.kind == ObjectRequest::Named ? ",assetName:" + request.first : ""));
  const bool taken = !bundle.bundle || makesAny(bundle);  // there is nothing more to come
  // Main and Named requests needn't wait once their object is taken out. A Sprite request skips
  // this shortcut: only its first name is looked up here, and a second one may still be missing.
  if (taken || (request.kind != ObjectRequest::Sprite && objectOf(bundle, request.first)))
    return answer(bundle, request);
  bundle.requests.push_back(std::move(request));
  // The number grows with each start, so a routine that outlived a deletion can't take its
  // successor's number for its own.
  if (!bundle.taking) run(takeObjects(bundle, bundle.taking = ++lastTaking_));
}

// Works in rounds until no request is left. Main requests go first and need a single object; the
// others need all of them. If a Main and a Named request wait, the first round takes the main
// object and answers the one, and the second takes everything, closes the bundle and answers the
// other.
eng::Routine AssetLoader::takeObjects(BundleRecord& bundle, uint32_t number) {
  while (!bundle.requests.empty()) {
    auto isMain = [](const ObjectRequest& request) { return request.kind == ObjectRequest::Main; };
    const bool onlyMain = std::any_of(bundle.requests.begin(), bundle.requests.end(), isMain);
    const Ref<eng::Bundle> source = bundle.bundle;
    if (source && onlyMain) {
      Ref<eng::Op<Ref<eng::Asset>>> loading = source->loadAsync("assets/resources/" + source->name);
      co_await loading;
      if (bundle.taking != number) co_return;  // deleted, with its requests
      if (auto object = loading->result(); object && !object->gone()) bundle.objects.set(bundle.name, object);
    } else if (source) {
      Ref<eng::Op<std::vector<Ref<eng::Asset>>>> loading = source->loadAllAsync();
      co_await loading;
      // By now the record may belong to a newer routine. Below, the first object of a name stays,
      // so one that was handed out earlier isn't replaced.
      if (bundle.taking != number) co_return;
      for (auto& object : loading->result())
        if (!object->gone() && !bundle.objects.has(object->name)) bundle.objects.add(object->name, object);
    }
    // The requests leave the record before the first callback runs, because a callback may ask the
    // same bundle for more and so push into that list.
    std::vector<ObjectRequest> ready;
    for (ObjectRequest& request : bundle.requests)
      if (isMain(request) == onlyMain) ready.push_back(std::move(request));
    std::erase_if(bundle.requests, [&](auto& request) { return isMain(request) == onlyMain; });
    // This has to come before the closing below, which does nothing while taking is set. A
    // callback that asks again then starts a routine of its own.
    if (bundle.requests.empty()) bundle.taking = 0;
    if (!onlyMain) DeletePresistAssetBundle2(bundle.name);
    for (const ObjectRequest& request : ready) answer(bundle, request);
    // The number still fits only if requests are left for another round and no callback has
    // deleted the bundle meanwhile.
    if (bundle.taking != number) co_return;
  }
}

// The way without waiting: takes the main object out right now and keeps it under the path, where
// GetActiveObjectAsync finds it too. Null when the bundle is gone and the object wasn't kept.
Ref<eng::Asset> AssetLoader::GetActiveObject(const std::string& physicalPath) {
  SCRIPTED(GetActiveObject, physicalPath);
  if (isRefused(physicalPath) || !hasMain(physicalPath)) return nullptr;
  BundleRecord& bundle = record(physicalPath);
  if (auto object = objectOf(bundle, physicalPath)) return object;
  if (!bundle.open) eng::error("ActiveObject not found!! physicalPath: " + physicalPath);
  auto object = bundle.bundle ? bundle.bundle->main() : nullptr;
  if (object) bundle.objects.set(physicalPath, object);
  return object;
}

void AssetLoader::GetActiveObjectAsync(const std::string& physicalPath, ObjectAnswer callback) {
  SCRIPTED(GetActiveObjectAsync, physicalPath, callback);
  request(physicalPath, {ObjectRequest::Main, physicalPath, "", std::move(callback), nullptr});
}
void AssetLoader::GetAnimatorController(const std::string& physicalPath, const std::string& assetName,
                                        ObjectAnswer callback) {
  SCRIPTED(GetAnimatorController, physicalPath, assetName, callback);
  request(physicalPath, {ObjectRequest::Named, assetName, "", std::move(callback), nullptr});
}
void AssetLoader::GetAtlasObject(const std::string& physicalPath, const std::string& spriteName,
                                 ObjectAnswer callback) {
  SCRIPTED(GetAtlasObject, physicalPath, spriteName, callback);
  request(physicalPath, {ObjectRequest::Sprite, spriteName, "", std::move(callback), nullptr});
}
void AssetLoader::GetAtlasObjects(const std::string& physicalPath, const std::string& spriteName1,
                                  const std::string& spriteName2,
                                  Callback<void(const Ref<eng::Asset>&, const Ref<eng::Asset>&)> callback) {
  SCRIPTED(GetAtlasObjects, physicalPath, spriteName1, spriteName2, callback);
  request(physicalPath, {ObjectRequest::Sprite, spriteName1, spriteName2, nullptr, std::move(callback)});
}

// ---- Scripts and shaders

Bytes AssetLoader::GetLuaAsset(const std::string& name) {
  SCRIPTED(GetLuaAsset, name);
  const std::string* bundleName = luaAssetDict->entries.tryGet(name);
  if (!bundleName) {
    eng::error("GetLuaAsset:" + name);
    return {};
  }
  const BundleRecord& bundle = record(*bundleName);
  // The entry stays, so the script can be asked for again once its bundle is loaded. A script
  // without bytes loses its entry below, and the next call for it ends in the error above.
  if (!bundle.bundle) return {};
  auto script = bundle.bundle->load<eng::TextAsset>(name);
  Bytes bytes = script && !script->bytes.empty() ? Bytes(std::move(script->bytes)) : Bytes();
  eng::destroyNow(script.get());  // it is read once
  if (!bytes) luaAssetDict->entries.remove(name);
  return bytes;
}
Ref<Map<std::string, Ref<eng::Asset>>> AssetLoader::GetLuaAssets() {
  SCRIPTED(GetLuaAssets);
  auto all = make<Map<std::string, Ref<eng::Asset>>>();
  all->entries = record(LUA_PATH).objects;
  return all;
}
Ref<eng::Shader> AssetLoader::GetActiveShader(const std::string& shaderName) {
  SCRIPTED(GetActiveShader, shaderName);
  if (auto shader = record(SHADER_PHYSICAL_PATH).objects.tryGet(shaderName)) return cast<eng::Shader>(*shader);
  return eng::assets().find<eng::Shader>(shaderName);
}

// ---- Unloading. What was taken out lives on only where that is said.

void AssetLoader::DeletePresistAssetBundle(const std::string& assetBundleName) {
  SCRIPTED(DeletePresistAssetBundle, assetBundleName);
  BundleRecord& bundle = record(assetBundleName);
  // A bundle that was closed with objects kept is no longer open, so those objects survive this
  // call.
  if (!std::exchange(bundle.open, false)) return;
  if (auto unloaded = std::exchange(bundle.bundle, nullptr)) unloaded->release(true);
  bundle.objects.clear();
}
void AssetLoader::DeletePresistAssetBundle2(const std::string& assetBundleName) {
  SCRIPTED(DeletePresistAssetBundle2, assetBundleName);
  BundleRecord& bundle = record(assetBundleName);
  if (!bundle.bundle || bundle.taking) return;
  std::exchange(bundle.bundle, nullptr)->release(false);
  // With two sprites kept, open becomes false; with none it is true although the bundle itself is
  // gone.
  bundle.open = bundle.objects.empty();  // it goes on counting as loaded, by its objects or by this
}
// Who waits is dropped without an answer. An open bundle has already been unloaded with its
// objects by the first call; the loop destroys those that a bundle closed earlier had left behind.
void AssetLoader::DeleteAssetImmediate(const std::string& physicalPath) {
  SCRIPTED(DeleteAssetImmediate, physicalPath);
  DeletePresistAssetBundle(physicalPath);
  BundleRecord& bundle = record(physicalPath);
  for (auto& [name, object] : std::exchange(bundle.objects, {})) eng::destroyNow(object.get());
  bundle.requests.clear();
  bundle.taking = 0;
}
void AssetLoader::DeleteUnusedAsset() {
  SCRIPTED(DeleteUnusedAsset);
  for (BundleRecord& bundle : _objectPool->catalogue_.records)
    if (!bundle.objects.empty() && !_objectPool->IsAssetInUse(bundle.name)) DeleteAssetImmediate(bundle.name);
}
void AssetLoader::UnLoadAll() {
  SCRIPTED(UnLoadAll);
  for (auto& bundle : assetbundleList) DeletePresistAssetBundle2(bundle->name);
}

bool AssetLoader::IsActiveObject(const std::string& physicalPath) {
  SCRIPTED(IsActiveObject, physicalPath);
  // An open bundle from which nothing was taken gives false here, though its loaded() is true.
  return !record(physicalPath).objects.empty();
}
Ref<BundleMap> AssetLoader::GetActiveAssetDict() {
  SCRIPTED(GetActiveAssetDict);
  auto all = make<BundleMap>();
  for (const BundleRecord& bundle : _objectPool->catalogue_.records) {
    if (bundle.objects.empty()) continue;
    auto names = make<List<std::string>>();
    for (auto& [name, object] : bundle.objects) names->items.push_back(name);
    all->entries.add(bundle.name, names);
  }
  return all;
}
