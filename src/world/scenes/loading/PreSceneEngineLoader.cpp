/*
 * Runs a load ahead of time on the steps of SceneBundleLoader, and decides what happens to a scene
 * on arrival and when to stop for another load.
 */
#include "world/scenes/loading/PreSceneEngineLoader.h"

#include "assets/AssetLoader.h"
#include "kernel/Method.h"
#include "world/scenes/loading/SceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace TessikEngine::Mgrs {

DESCRIBE(PreSceneEngineLoader)

void PreSceneEngineLoader::LoadScene(LoadSceneSetting* setting, const Callback<void()>& callback,
                                     SceneLoaderType loaderType) {
  SCRIPTED(LoadScene, setting, callback, loaderType);
  begin(*setting, callback, loaderType);
}
bool PreSceneEngineLoader::isInPreLoading() const {
  GETTER(isInPreLoading);
  return busy_;
}
void PreSceneEngineLoader::isInPreLoading(bool value) {
  SETTER(isInPreLoading, value);
  busy(value);
}
bool PreSceneEngineLoader::IsAllScenePreLoaded() const {
  SCRIPTED(IsAllScenePreLoaded);
  return awaited_.empty();
}
int32_t PreSceneEngineLoader::reportCode() const { return AssetLoader::code2; }

void PreSceneEngineLoader::yieldIfStuck() {
  // Going idle drops the awaited scenes and lets SceneLoadManager check for a load. A download or
  // scene still under way prevents it.
  if (waitsOnlyForRetries()) isInPreLoading(false);
}

void PreSceneEngineLoader::place(const std::string& scene) {
  const bool isOfPresentMap = SceneLoadManager::Instance()->sceneLoader->request().has(scene);
  // A scene that the present map's request names too must stay visible.
  if (_loaderType == SceneLoaderType::SceneEngine && !isOfPresentMap) loadData->hide(scene);
}

}  // namespace TessikEngine::Mgrs
