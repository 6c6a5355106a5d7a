/*
 * Swaps the scenes of one map for those of the next. A load first clears the way, hiding or
 * unloading the scenes the new request doesn't name and marking bundles for release, then hands
 * the request to the base class, which brings in what is still absent. The word that a scene has
 * gone comes back through the engine's unload event, and the last such word wakes the requests
 * that wait in the manager. When the request is complete, the terrain is slimmed and the light
 * maps are set.
 */
#include "world/scenes/loading/SceneEngineLoader.h"

#include "assets/AssetLoader.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/world/lighting.h"
#include "kernel/Method.h"
#include "world/scenes/loading/PreSceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace TessikEngine::Mgrs {

DESCRIBE(SceneEngineLoader, SceneTerrainLoader)

void SceneEngineLoader::made() {
  SceneBundleLoader::made();
  eng::scenes().unloaded.add(bind(this, &SceneEngineLoader::OnSceneUnloaded));
}

// The loader and the preloader both hear of arriving scenes, so this one stands back while a
// preload runs; otherwise it would place scenes that are meant for the other.
bool SceneEngineLoader::listens() const {
  return !SceneLoadManager::Instance()->preSceneEngineLoader->isInPreLoading();
}
int32_t SceneEngineLoader::reportCode() const { return AssetLoader::code3; }
bool SceneEngineLoader::isInLoadingScene() const {
  GETTER(isInLoadingScene);
  return busy_;
}
void SceneEngineLoader::isInLoadingScene(bool value) {
  SETTER(isInLoadingScene, value);
  busy(value);
}
bool SceneEngineLoader::IsAllSceneLoaded() const {
  SCRIPTED(IsAllSceneLoaded);
  return awaited_.empty();
}
bool SceneEngineLoader::showsMainScene() const {
  return !request().sceneNames.empty() && loadData->shows(request().sceneNames[0]);
}
void SceneEngineLoader::ShowStatic(eng::Node* root) {
  SCRIPTED(ShowStatic, root);
  loadData->switchStatic(*root, true);
}

void SceneEngineLoader::LoadScene(LoadSceneSetting* setting, const Callback<void()>& callback,
                                  SceneLoaderType loaderType, bool isClearScene) {
  SCRIPTED(LoadScene, setting, callback, loaderType, isClearScene);
  constexpr int32_t kLargeMemory = 1500;  // MB
  // This must come before begin: ClearScene compares the new setting with request(), which here is
  // still the one of the map before.
  ClearScene(isClearScene, setting);
  terrainTextures_.cancel();
  if (!setting->prefabPaths.empty() && parseOrZero<int32_t>(eng::deviceFact("memory")) >= kLargeMemory)
    _cachedSceneSet.add(setting->prefabPaths[0]);
  begin(*setting, callback, loaderType);
}

void SceneEngineLoader::ClearScene(bool isClearSceneAssets, LoadSceneSetting* setting) {
  SCRIPTED(ClearScene, isClearSceneAssets, setting);
  // A scene survives as hidden if it is on the list of those to keep, or if the caller spares the
  // old map and the scene belongs to its request. Leftovers of still older maps are unloaded even
  // then.
  const auto isOnlyHidden = [&](const std::string& scene) {
    return loadData->keeps(scene) || (!isClearSceneAssets && request().has(scene));
  };
  // The loop runs over a copy, because unload takes names out of loadedSceneSet.
  for (const std::string& scene : SceneLoadData::Names(loadData->loadedSceneSet)) {
    if (setting->has(scene)) continue;
    if (isOnlyHidden(scene))
      loadData->hide(scene);
    else
      loadData->unload(scene);
  }
  // Bundles are only marked here and released later, when no scene is unloading. One is spared if
  // its scene is needed, stays hidden or is still loading, or if its path is cached.
  for (const auto& bundle : AssetLoader::Instance()->sceneAssetBundleDict) {
    const std::string scene = prefab2SceneNameDict()->entries.get(bundle.key);
    const bool isNeeded = setting->has(scene) || isOnlyHidden(scene) || loadData->loadingSceneSet.has(scene);
    if (!isNeeded && !_cachedSceneSet.has(bundle.key)) loadData->needDestroyABList.add(bundle.key);
  }
}

void SceneEngineLoader::OnSceneUnloaded(eng::Scene* scene) {
  SCRIPTED(OnSceneUnloaded, scene);
  const std::string* path = sceneName2PrefabDict()->entries.tryGet(scene->name);
  if (!path) return;
  // The name goes first, so that the last scene finds the set empty. With three scenes on their
  // way out, only the third calls CheckLoadScene. The bundle is handed over before that call,
  // since the call may release what is marked.
  loadData->unloadingSceneSet.remove(scene->name);
  DestroySceneAssetBundle(*path);
  if (loadData->unloadingSceneSet.empty()) SceneLoadManager::Instance()->CheckLoadScene(true);
}

void SceneEngineLoader::onComplete() {
  if (_loaderType == SceneLoaderType::SceneEngine && !request().prefabPaths.empty()) {
    SceneLoadManager::Instance()->noteScenesLoaded();
    OptimizeEngineTerrainMem();
  }
  // Without light maps for the default time, the empty list clears those of the map before.
  CreateSceneLightmaps(NeedResetLightMap() ? GetLightMap() : Names(), nullptr);
}

std::vector<Handle<eng::Node>> SceneEngineLoader::GetGameObjects() const {
  SCRIPTED(GetGameObjects);
  std::vector<Handle<eng::Node>> roots;
  for (const std::string& name : loadData->loadedSceneSet) {
    const eng::Scene* scene = eng::scenes().find(name);
    if (request().has(name) && scene && !scene->roots.empty()) roots.push_back(scene->roots[0]);
  }
  return roots;
}

// ---- Light and terrain

bool SceneEngineLoader::NeedResetLightMap() const {
  SCRIPTED(NeedResetLightMap);
  return !GetLightMap().empty();
}
SceneEngineLoader::Names SceneEngineLoader::GetLightMap() const {
  SCRIPTED(GetLightMap);
  return lightmapsAt(LoadSceneSetting::SCENE_TIME_DEFAULT);
}

static std::vector<eng::Terrain*> terrainsBelow(const std::vector<Handle<eng::Node>>& roots) {
  std::vector<eng::Terrain*> terrains;
  for (const Handle<eng::Node>& root : roots)
    std::ranges::copy(root->below<eng::Terrain>(), std::back_inserter(terrains));
  return terrains;
}

Handle<eng::Terrain> SceneEngineLoader::GetTerrain() const {
  SCRIPTED(GetTerrain);
  const std::vector<eng::Terrain*> terrains = terrainsBelow(GetGameObjects());
  return terrains.empty() ? nullptr : terrains[0];
}

void SceneEngineLoader::OptimizeEngineTerrainMem() {
  SCRIPTED(OptimizeEngineTerrainMem);
  for (eng::Terrain* terrain : terrainsBelow(GetGameObjects())) {
    if (terrain->baseMapResolution <= 16) continue;
    terrain->baseMapResolution = 16;
    LoggerHelper::Info("地形 baseMapResolution 大于 16，改为 16");
  }
  eng::freeUnused();
}

void SceneEngineLoader::LoadTerrains() {
  SCRIPTED(LoadTerrains);
  const Handle<eng::Terrain> terrain = GetTerrain();
  if (!terrain || !request().splatPrototypes) return;
  Names paths;
  for (const Ref<TerrainSettingData>& layer : *request().splatPrototypes) paths.push_back(layer->texture);
  // A list longer than the terrain's own is refused before anything loads: five textures for four
  // layers report index 4.
  if (paths.size() > terrain->layers.size()) throwIndexError(paths.size() - 1, terrain->layers.size());
  if (paths.empty()) return;
  // The terrain may be gone when the textures arrive, hence the second check. Surplus layers are
  // cut off, and a texture that failed leaves the terrain's own layer in its place.
  terrainTextures_.loadAll(paths, [this, terrain](eng::Texture*) {
    if (!terrain) return;
    terrain->layers.resize(terrainTextures_.size());
    for (size_t i = 0; i < terrainTextures_.size(); i++)
      if (terrainTextures_[i]) terrain->layers[i] = terrainTextures_[i];
  });
}

bool SceneEngineLoader::IsTerrainTexture(const std::string& path) const {
  SCRIPTED(IsTerrainTexture, path);
  const auto layers = request().splatPrototypes;
  return layers && std::ranges::any_of(*layers, [&](const auto& layer) { return layer->texture == path; });
}

}  // namespace TessikEngine::Mgrs
