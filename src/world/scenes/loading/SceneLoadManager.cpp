/*
 * Lets loads and preloads through one after the other. Each request is written down as waiting
 * first and runs at once if nothing stands in its way; otherwise CheckLoadScene calls the same
 * method again later. A load that runs clears entities and pools, then either finishes on the
 * spot, because its scene is already in view, or goes to the scene loader. Both loaders work on
 * the same load data, and Update drives them frame by frame.
 */
#include "world/scenes/loading/SceneLoadManager.h"

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/system/application.h"
#include "frame/updateDelegates.h"
#include "kernel/Method.h"
#include "loading/ProgressBar.h"
#include "net/TessikWorld.h"
#include "world/scenes/loading/PreSceneEngineLoader.h"
#include "world/scenes/loading/SceneEngineLoader.h"

namespace TessikEngine::Mgrs {

DESCRIBE(SceneLoadManager)

static void closeLoadingBar() {
  AssetLoader::loadExternalAction = nullptr;
  if (!ProgressBar::Instance) return;
  ProgressBar::Instance->SetLabFloatTipVisibility(false);
  ProgressBar::Instance->CloseImmediate();
}

void SceneLoadManager::made() {
  // The order matters: the preloader is built on the load data of the scene loader.
  sceneLoader = make<SceneEngineLoader>();
  preSceneEngineLoader = make<PreSceneEngineLoader>(sceneLoader->loadData);
  TessikWorld::RegisterUpdate<SceneLoadManagerUpdateDelegate>("SceneLoadManager.Update",
                                                              bind(this, &SceneLoadManager::Update));
  SCRIPTED_MADE();
}

bool SceneLoadManager::isUnloading() const { return !sceneLoader->loadData->unloadingSceneSet.empty(); }

void SceneLoadManager::LoadScene(LoadSceneSetting* setting, SceneLoaderType type, const Callback<void()>& callback) {
  SCRIPTED(LoadScene, setting, type, callback);
  // The request holds its own copy of the setting, so it can wait longer than the caller keeps
  // his.
  const Request request{make<LoadSceneSetting>(*setting), type, callback};
  waitingLoad_ = request;
  if (isUnloading() || preSceneEngineLoader->isInPreLoading()) return;
  // Cleared before the request runs, so that a CheckLoadScene on the way doesn't start it a second
  // time.
  waitingLoad_.reset();
  ClearSceneOnResRelease(&*request.setting, type, request.callback);
}

void SceneLoadManager::ClearSceneOnResRelease(LoadSceneSetting* setting, SceneLoaderType type,
                                              const Callback<void()>& callback) {
  SCRIPTED(ClearSceneOnResRelease, setting, type, callback);
  EntityMgr::Instance()->DestroyAllOtherEntities();
  ObjectPool::Instance()->OnBeforeEnterScene();
  eng::freeUnused();
  // The same name isn't enough: after a preload or a detour the scene may be hidden or gone, and
  // then it has to go through the loader.
  if (setting->sceneName == sceneName_ && sceneLoader->showsMainScene()) {
    closeLoadingBar();
    return callback.callIfAlive();
  }
  // With no live callback to ask, the map before is unloaded.
  const bool unloads = ClearSceneAssets.dead() || ClearSceneAssets(_mapId, setting->mapId);
  sceneName_ = setting->sceneName;
  _mapId = setting->mapId;
  sceneLoader->LoadScene(setting, callback, type, unloads);
}

void SceneLoadManager::PreLoadScene(LoadSceneSetting* setting, SceneLoaderType type, const Callback<void()>& callback) {
  SCRIPTED(PreLoadScene, setting, type, callback);
  const Request request{make<LoadSceneSetting>(*setting), type, callback};
  waitingPreload_ = request;
  if (isUnloading() || sceneLoader->isInLoadingScene()) return;
  waitingPreload_.reset();
  preSceneEngineLoader->LoadScene(&*request.setting, request.callback, type);
}

void SceneLoadManager::CheckLoadScene(bool needClearAB) {
  SCRIPTED(CheckLoadScene, needClearAB);
  if (!preSceneEngineLoader->isInPreLoading()) {
    // The local copy is needed: LoadScene overwrites and resets waitingLoad_, which would take the
    // setting away while it is in use. A waiting load goes ahead of a waiting preload, which stays
    // for a later check.
    if (const std::optional<Request> load = waitingLoad_)
      LoadScene(&*load->setting, load->type, load->callback);
    else if (const std::optional<Request> preload = waitingPreload_)
      PreLoadScene(&*preload->setting, preload->type, preload->callback);
  }
  // Asked again after the start above, since the new request may have sent scenes away itself. The
  // marked bundles then wait for the last of those.
  if (needClearAB && !isUnloading()) sceneLoader->loadData->releaseMarkedBundles();
}

void SceneLoadManager::Update() {
  SCRIPTED(Update);
  sceneLoader->Update();
  if (waitingLoad_) preSceneEngineLoader->yieldIfStuck();
  preSceneEngineLoader->Update();
}

void SceneLoadManager::noteScenesLoaded() {
  // From -1 the state goes to 1 and the bar stays open for the model. From 0, with the model there
  // first, it goes to 2 and the bar closes. In states 1 and 2 a further map changes nothing.
  if (firstLoadSceneFinishState == kNeitherLoaded) firstLoadSceneFinishState = kScenesLoaded;
  if (firstLoadSceneFinishState != kModelLoaded) return;
  firstLoadSceneFinishState = kBothLoaded;
  closeLoadingBar();
}

std::string SceneLoadManager::sceneName() const {
  GETTER(sceneName);
  return sceneName_;
}
std::vector<Handle<eng::Node>> SceneLoadManager::sceneGameObjects() const {
  GETTER(sceneGameObjects);
  return sceneLoader->GetGameObjects();
}
void SceneLoadManager::OnEnterScene() {
  SCRIPTED(OnEnterScene);
  EntityMgr::Instance()->OnEnterScene();
}
void SceneLoadManager::LeaveScene() {
  SCRIPTED(LeaveScene);
  OnLeaveScene();
}
void SceneLoadManager::OnLeaveScene() {
  SCRIPTED(OnLeaveScene);
  EntityMgr::Instance()->OnLeaveScene();
}

}  // namespace TessikEngine::Mgrs
