/*
 * Moves scenes between the states shown, hidden and unloading, and keeps the name sets in step
 * with the engine. Hiding and showing undo each other through the stored position; unloading ends
 * only when the engine reports it and the loader takes the name out of unloadingSceneSet.
 */
#include "world/scenes/loading/SceneLoadData.h"

#include "assets/AssetLoader.h"
#include "engine/Scenes.h"
#include "kernel/Method.h"
#include "world/scenes/loading/LoadSceneSetting.h"

namespace TessikEngine::Mgrs {

DESCRIBE(SceneLoadData, TerrainSettingData, LoadSceneSetting)
OPEN_NEW(LoadSceneSetting, const std::string&);

static std::vector<Ref<eng::Node>> rootsOf(const std::string& name) {
  const eng::Scene* scene = eng::scenes().find(name);
  return scene ? scene->roots : std::vector<Ref<eng::Node>>();
}
// The height stays: a root at (5, 2, 8) goes to (-1000, 2, -1000).
static void moveAway(eng::Node& root) { root.localPos({-1000, root.localPos().y, -1000}); }

void SceneLoadData::hide(const std::string& scene) {
  for (const Ref<eng::Node>& root : rootsOf(scene)) {
    // The position is stored only if none is there yet. Hiding a hidden scene again would
    // otherwise store the far-away place, and show would leave it there.
    if (!hidedScenePosDict.has(scene)) hidedScenePosDict.add(scene, root->localPos());
    moveAway(*root);
    switchStatic(*root, false);
  }
  hidedSceneSet.add(scene);
}

void SceneLoadData::show(const std::string& scene) {
  if (!hidedSceneSet.remove(scene)) return;
  for (const Ref<eng::Node>& root : rootsOf(scene)) {
    root->localPos(hidedScenePosDict.get(scene, root->localPos()));
    switchStatic(*root, true);
  }
  hidedScenePosDict.remove(scene);
}

void SceneLoadData::unload(const std::string& scene) {
  loadedSceneSet.remove(scene);
  hidedSceneSet.remove(scene);
  hidedScenePosDict.remove(scene);
  if (!eng::scenes().find(scene)) return;  // no word of its end would come
  // Noted before the engine is asked, so that the name is in the set whenever the report of the
  // end comes.
  unloadingSceneSet.add(scene);
  for (const Ref<eng::Node>& root : rootsOf(scene)) moveAway(*root);
  eng::scenes().unload(scene);
}

void SceneLoadData::putAway(const std::string& scene) {
  if (keeps(scene))
    hide(scene);
  else
    unload(scene);
}

void SceneLoadData::switchStatic(eng::Node& root, bool on) const {
  for (const std::string& name : std::vector(staticList))
    if (eng::Node* child = root.find(name)) child->active(on);
}

void SceneLoadData::releaseMarkedBundles() {
  auto& bundles = AssetLoader::Instance()->sceneAssetBundleDict;
  // The set is emptied before the first release, so a mark made meanwhile counts for the next
  // round.
  for (const std::string& path : std::exchange(needDestroyABList, {})) {
    if (const Ref<eng::Bundle> bundle = bundles.get(path)) bundle->release(true);
    bundles.remove(path);
  }
}

}  // namespace TessikEngine::Mgrs
