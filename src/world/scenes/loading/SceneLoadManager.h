#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "world/scenes/loading/LoadSceneSetting.h"

namespace TessikEngine::Mgrs {

class PreSceneEngineLoader;
class SceneEngineLoader;

// Takes requests for the scenes of a map, one at a time: each waits while scenes unload, a load also for a preload and
// a preload for a load. Of those that wait, the latest runs.
class SceneLoadManager : public Object, public Singleton<SceneLoadManager> {
  CLASS(SceneLoadManager, Object);
  using IsClearSceneAssets = Callback<bool(int32_t preMapId, int32_t curMapId)>;
  // The first loading bar of a run closes when both the map and the player's model are there.
  static constexpr int32_t kNeitherLoaded = -1, kModelLoaded = 0, kScenesLoaded = 1, kBothLoaded = 2;
  FIELD(0, int32_t, firstLoadSceneFinishState, kNeitherLoaded);
  FIELD(0, IsClearSceneAssets, ClearSceneAssets);  // false: the map before is only hidden
  FIELD(0, Ref<SceneEngineLoader>, sceneLoader);
  FIELD(0, Ref<PreSceneEngineLoader>, preSceneEngineLoader);
  STATIC_FIELD(Color, defaultAmbientLight, 0.3f, 0.3f, 0.3f);
  void made() override;

  // The callback runs when the main scene is in.
  void LoadScene(LoadSceneSetting* setting, SceneLoaderType type, const Callback<void()>& callback);
  void PreLoadScene(LoadSceneSetting* setting, SceneLoaderType type, const Callback<void()>& callback);
  void ClearSceneOnResRelease(LoadSceneSetting* setting, SceneLoaderType type, const Callback<void()>& callback);
  void CheckLoadScene(bool needClearAB);  // starts a request that waits
  void Update();

  std::string sceneName() const;  // of the last request that was carried out
  void forgetSceneName() { sceneName_.clear(); }
  std::vector<Handle<eng::Node>> sceneGameObjects() const;
  void noteScenesLoaded();

  // Tell the entities.
  void OnEnterScene();
  void LeaveScene();
  void OnLeaveScene();

 private:
  struct Request {
    Ref<LoadSceneSetting> setting;
    SceneLoaderType type;
    Callback<void()> callback;
  };
  bool isUnloading() const;

  std::optional<Request> waitingLoad_, waitingPreload_;
  std::string sceneName_;
  int32_t _mapId = 0;
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::SceneLoadManager;
