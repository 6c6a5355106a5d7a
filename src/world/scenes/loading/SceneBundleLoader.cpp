/*
 * Brings the scenes of a request into the engine: it downloads a bundle that isn't there yet,
 * opens it, loads its scene beside the others and calls back once enough has arrived. begin notes
 * the scenes in awaited_; each leaves through arrive or giveUp, which normally lead to proceed,
 * where the end of the request is decided. Update asks again for whatever is awaited but not under
 * way. The sets in AssetLoader are common to all loaders, so a bundle that one is fetching isn't
 * fetched by another.
 */
#include "world/scenes/loading/SceneBundleLoader.h"

#include "assets/AssetLoader.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/assets/Bundle.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/time.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/HttpUtils.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace TessikEngine::Mgrs {

DESCRIBE(SceneBundleLoader)

void SceneBundleLoader::made() { eng::scenes().loaded.add(bind(this, &SceneBundleLoader::OnSceneLoaded)); }

Ref<SceneLoadData::NameMap> SceneBundleLoader::sceneName2PrefabDict() const {
  GETTER(sceneName2PrefabDict);
  return loadData->sceneName2PrefabDict;
}
Ref<SceneLoadData::NameMap> SceneBundleLoader::prefab2SceneNameDict() const {
  GETTER(prefab2SceneNameDict);
  return loadData->prefab2SceneNameDict;
}
void SceneBundleLoader::CloseStatic(eng::Node* root) {
  SCRIPTED(CloseStatic, root);
  loadData->switchStatic(*root, false);
}
void SceneBundleLoader::DestroySceneAssetBundle(const std::string& prefabPath) {
  SCRIPTED(DestroySceneAssetBundle, prefabPath);
  // Only notes the bundle for destruction; LoadSceneAsset strikes it off again if it is wanted
  // before then.
  if (AssetLoader::Instance()->sceneAssetBundleDict.has(prefabPath)) loadData->needDestroyABList.add(prefabPath);
}

// ---- The request

void SceneBundleLoader::begin(const LoadSceneSetting& setting, const Callback<void()>& callback,
                              SceneLoaderType loaderType) {
  // Calls that still carry an older id are turned away in LoadSceneAsset.
  const int32_t loadId = ++_loadId;
  _loadSceneSetting = make<LoadSceneSetting>(setting);
  _loaderType = loaderType;
  _finish = callback;
  busy_ = true;
  framesUntilIdle_ = 0;
  retries_.clear();
  awaited_.clear();
  // Names and paths belong together by position, and a surplus in either list is left out: 3 names
  // with 2 paths make 2 awaited scenes.
  for (size_t i = 0; i < std::min(setting.sceneNames.size(), setting.prefabPaths.size()); i++) {
    const std::string &scene = setting.sceneNames[i], &path = setting.prefabPaths[i];
    awaited_.set(scene, path);
    if (!sceneName2PrefabDict()->entries.has(scene)) sceneName2PrefabDict()->entries.add(scene, path);
    if (!prefab2SceneNameDict()->entries.has(path)) prefab2SceneNameDict()->entries.add(path, scene);
  }
  expectLightmaps(setting.lightmapPaths, setting.sceneTime);
  if (awaited_.empty()) return proceed();
  // Walks over a copy, as a scene that is already loaded arrives at once and leaves awaited_
  // during the loop.
  for (const auto& [scene, path] : OrderedMap(awaited_)) LoadSceneAsset(scene, path, loadId);
}

// A map can be entered with its main scene alone; others wait for all of theirs.
void SceneBundleLoader::proceed() {
  const int32_t loadId = _loadId;
  const bool hasMainScene = request().sceneNames.empty() || !awaited_.has(request().sceneNames[0]);
  if (awaited_.empty() || (hasMainScene && _loaderType == SceneLoaderType::SceneEngine)) OnLoadSceneFinish();
  // The callback may have begun another request, and then the rest is that one's business.
  if (loadId != _loadId || !awaited_.empty()) return;
  // The next Update makes it 1 and the one after makes it 0, which ends the busy state.
  framesUntilIdle_ = 2;
  onComplete();
}

void SceneBundleLoader::OnLoadSceneFinish() {
  SCRIPTED(OnLoadSceneFinish);
  // _finish is emptied before the call, so it runs once per request although proceed may come here
  // twice, and a request begun inside it keeps its own callback.
  attempt("SceneLoader-OnLoadSceneFinish()", [finish = std::exchange(_finish, nullptr)] { finish.callIfAlive(); });
}

void SceneBundleLoader::giveUp(const std::string& sceneName) {
  // A scene that has already arrived, been given up or been dropped with its request is ignored.
  if (!awaited_.remove(sceneName)) return;
  LoggerHelper::Error("the scene " + sceneName + " can't be had");
  // Only the loss of the main scene, with onLost set, ends the request. Any other lost scene just
  // stops being waited for.
  if (!request().onLost || sceneName != request().sceneNames[0]) return proceed();
  _finish = nullptr;
  awaited_.clear();
  framesUntilIdle_ = 2;
  // Called through a copy, because the handler may begin a request that replaces the setting
  // holding the original.
  Callback(request().onLost).callIfAlive();
}

void SceneBundleLoader::busy(bool value) {
  if (std::exchange(busy_, value) == value) return;
  framesUntilIdle_ = 0;
  if (value) return;
  awaited_.clear();
  // Now that this loader is idle, a load that was waiting for it can be looked at.
  SceneLoadManager::Instance()->CheckLoadScene(false);
}

bool SceneBundleLoader::isUnderWay(const std::string& sceneName) const {
  return loadData->loadingSceneSet.has(sceneName) || AssetLoader::Instance()->sceneLoadingSet.has(awaited_[sceneName]);
}

bool SceneBundleLoader::waitsOnlyForRetries() const {
  for (const auto& scene : awaited_)
    if (isUnderWay(scene.key)) return false;
  // With nothing awaited there is nothing to retry, so the answer is false.
  return !awaited_.empty();
}

// Whatever is awaited and not under way is asked for again, whichever request began its last download.
void SceneBundleLoader::Update() {
  SCRIPTED(Update);
  if (framesUntilIdle_ > 0 && --framesUntilIdle_ == 0) return busy(false);
  const bool isOnline = eng::reachability() != eng::Reachability::NotReachable;
  for (const auto& [scene, path] : awaited_) {
    // A scene without a Retry is asked for at once; one whose download failed waits for its time
    // and for a connection.
    const Retry* retry = retries_.tryGet(scene);
    if (isUnderWay(scene) || (retry && (!isOnline || eng::frameRealTimeD() < retry->at))) continue;
    // One scene per update. The strings are copied because the call can remove the entry they
    // refer to.
    return LoadSceneAsset(std::string(scene), std::string(path), _loadId);
  }
}

// ---- The bundle of a scene

void SceneBundleLoader::LoadSceneAsset(const std::string& sceneName, const std::string& prefabPath, int32_t loadId) {
  SCRIPTED(LoadSceneAsset, sceneName, prefabPath, loadId);
  if (loadId != _loadId) return;
  loadData->needDestroyABList.remove(prefabPath);
  // An open bundle leads straight to its scene. One that is being fetched is left alone, and
  // Update comes back to it when the fetch is over.
  if (AssetLoader::Instance()->sceneAssetBundleDict.has(prefabPath))
    LoadSceneAsync(sceneName, prefabPath, loadId);
  else if (!AssetLoader::Instance()->sceneLoadingSet.has(prefabPath))
    LoadWWW(sceneName, prefabPath, loadId);
}

void SceneBundleLoader::LoadWWW(const std::string& sceneName, const std::string& url, int32_t loadId) {
  SCRIPTED(LoadWWW, sceneName, url, loadId);
  FrameDriver::host().run(fetch(sceneName, url));
}

eng::Routine SceneBundleLoader::fetch(std::string sceneName, std::string url) {
  // Keeps the loader alive while the routine is suspended.
  const Ref<SceneBundleLoader> alive = this;
  AssetLoader* files = AssetLoader::Instance();
  if (!files->IsExternalFile(url)) {
    eng::WebOptions options;
    AssetLoader::SetUnityWebRequestParams(options);
    const Ref<eng::WebRequest> download = eng::web().get(files->GetAssetUrl(url), options);
    // Marks the bundle as under way, so that Update doesn't start a second download.
    files->sceneLoadingSet.add(url);
    co_await download;
    files->sceneLoadingSet.remove(url);
    // The file is stored even if its scene is no longer awaited; only the opening is skipped then.
    if (!keepDownload(sceneName, url, *download) || !awaited_.has(sceneName)) co_return;
  }
  // Asked for anew, since the file may have been stored just now.
  const std::string path = files->GetAssetUrl(url);
  files->sceneLoadingSet.add(url);
  const auto opening = co_await eng::bundles().open(path, url);
  files->sceneLoadingSet.remove(url);
  takeBundle(sceneName, url, path, opening->result());
}

bool SceneBundleLoader::keepDownload(const std::string& sceneName, const std::string& url,
                                     const eng::WebRequest& request) {
  // These two answers are final: they are reported and the scene is given up, while other failures
  // are tried again later.
  if (request.code == 403 || request.code == 404) {
    HttpUtils::send(reportCode(), fmt("403、404资源：{0},{1}", request.url, request.code));
  } else if (request.failed() || request.code != 200) {
    Retry& retry = retries_.getOrAdd(sceneName);
    // The pause doubles within its bounds: 3 is followed by 6, 12, 24 and 30, where it stays.
    retry.pause = std::clamp(retry.pause * 2, 3.0, 30.0);
    retry.at = eng::frameRealTimeD() + retry.pause;
    return false;
  } else if (attempt("SceneLoader-SaveToExternal()",
                     [&] { AssetLoader::Instance()->SaveToExternal(url, request.body); })) {
    return true;
  }
  giveUp(sceneName);
  return false;
}

// A portal's page opens, too, as a text.
static bool holdsScene(const Ref<eng::Bundle>& bundle, const std::string& sceneName) {
  bool holds = false;
  if (bundle) attempt("SceneLoader-LoadWWW()", [&] { holds = bool(bundle->load<eng::SceneAsset>(sceneName)); });
  return holds;
}

void SceneBundleLoader::takeBundle(const std::string& sceneName, const std::string& url, const std::string& path,
                                   const Ref<eng::Bundle>& bundle) {
  AssetLoader* files = AssetLoader::Instance();
  // The request may have changed while the bundle was opening; a bundle nobody waits for is
  // released.
  const bool isWanted = awaited_.has(sceneName);
  if (isWanted && holdsScene(bundle, sceneName)) {
    files->sceneAssetBundleDict.set(url, bundle);
    return LoadSceneAsync(sceneName, url, _loadId);
  }
  if (bundle) bundle->release(true);
  if (!isWanted) return;
  LoggerHelper::Error(fmt("url {0} Loading error", path));
  const bool wasDownloaded = path == files->storedPath(url);
  if (wasDownloaded) eng::deleteFile(path);
  // A bad file from the download storage is deleted and fetched once more; the second bad one
  // brings its count to 2 and the scene is given up. begin leaves these counts as they are. A file
  // from elsewhere would only be the same again, so it gets no second try.
  if (!wasDownloaded || ++damaged_.getOrAdd(url) >= 2) giveUp(sceneName);
}

// ---- The scene

void SceneBundleLoader::LoadSceneAsync(const std::string& sceneName, const std::string& prefabPath, int32_t loadId) {
  SCRIPTED(LoadSceneAsync, sceneName, prefabPath, loadId);
  if (loadData->loadedSceneSet.has(sceneName)) return arrive(sceneName);
  if (loadData->loadingSceneSet.has(sceneName)) return;
  if (!awaited_.has(sceneName)) return DestroySceneAssetBundle(prefabPath);
  // Must be set before the load starts, as OnSceneLoaded accepts only scenes noted here.
  loadData->loadingSceneSet.add(sceneName);
  eng::scenes().loadAdditive(sceneName);
  eng::post([self = Ref(this), sceneName] {  // right behind it: by the operation's end the scene may have gone again
    // The engine doesn't know the scene, so no event will come for it. The removal succeeds only
    // if the load is still noted, so a scene already dealt with isn't given up.
    if (!eng::scenes().find(sceneName) && self->loadData->loadingSceneSet.remove(sceneName)) self->giveUp(sceneName);
  });
}

void SceneBundleLoader::OnSceneLoaded(eng::Scene* scene, eng::SceneMode mode) {
  SCRIPTED(OnSceneLoaded, scene, mode);
  const std::string name = scene->name;
  // The test of listens comes first, so a loader that isn't listening leaves the note for the one
  // that is.
  if (!listens() || !loadData->loadingSceneSet.remove(name)) return;
  loadData->loadedSceneSet.add(name);
  // A scene whose request has been replaced in the meantime is put away instead of shown.
  if (awaited_.has(name))
    arrive(name);
  else
    loadData->putAway(name);
}

void SceneBundleLoader::arrive(const std::string& sceneName) {
  if (!awaited_.remove(sceneName)) return;
  // Before proceed, which may call back at once: by then the scene has to be in its place.
  place(sceneName);
  proceed();
}

}  // namespace TessikEngine::Mgrs
