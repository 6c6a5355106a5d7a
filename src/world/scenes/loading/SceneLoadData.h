#pragma once
#include "engine/Node.h"
#include "kernel/List.h"

namespace TessikEngine::Mgrs {

// Which scenes the engine has, by name, and in which state; the loader and the preloader share it. A hidden scene
// stands far away, with its heavy parts switched off.
class SceneLoadData : public Object {
  CLASS(SceneLoadData, Object);
  using Names = OrderedSet<std::string>;
  using NameMap = Map<std::string, std::string>;
  Names loadingSceneSet, loadedSceneSet, unloadingSceneSet;
  Names hidedSceneSet;  // they are loaded, too
  OrderedMap<std::string, Vec3> hidedScenePosDict;
  Names needDestroyABList;  // bundles that go when the last unloading scene has gone
  FIELD(0, std::vector<std::string>, needKeepInMemerySceneList, std::string("401_1"),
        std::string("401_2"));  // hidden, never unloaded
  FIELD(0, std::vector<std::string>, staticList, "Mesh", "mesh", "grass", "Seaweed", "Water", "Fog_FarPlane");
  FIELD(0, Ref<NameMap>, sceneName2PrefabDict, make<NameMap>());  // of all requests so far
  FIELD(0, Ref<NameMap>, prefab2SceneNameDict, make<NameMap>());

  bool keeps(const std::string& scene) const { return std::ranges::count(needKeepInMemerySceneList, scene) > 0; }
  bool shows(const std::string& scene) const { return loadedSceneSet.has(scene) && !hidedSceneSet.has(scene); }
  void hide(const std::string& scene);
  void show(const std::string& scene);
  void unload(const std::string& scene);
  void putAway(const std::string& scene);  // one of the two, by the list of those to keep
  void switchStatic(eng::Node& root, bool on) const;
  void releaseMarkedBundles();
};

}  // namespace TessikEngine::Mgrs
