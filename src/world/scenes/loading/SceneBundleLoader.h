#pragma once
#include "engine/Scenes.h"
#include "world/scenes/loading/LoadSceneSetting.h"
#include "world/scenes/loading/SceneLightmapLoader.h"
#include "world/scenes/loading/SceneLoadData.h"

namespace eng {
class Bundle;
class WebRequest;
}  // namespace eng

namespace TessikEngine::Mgrs {

// What the loader and the preloader share: the way of each scene of a request from its download into the engine. A
// download that fails is tried again after 3 s, then ever more seldom. A scene is given up when the host refuses it,
// when it can't be stored, or when its file is no such scene. Two frames after the last one has arrived or was given
// up, the loader is idle, and the request that waited for that begins.
class SceneBundleLoader : public SceneLightmapLoader {
  CLASS(SceneBundleLoader, SceneLightmapLoader);
  explicit SceneBundleLoader(Ref<SceneLoadData> data) : loadData(std::move(data)) {}
  FIELD(0, Ref<SceneLoadData>, loadData);
  Ref<SceneLoadData::NameMap> sceneName2PrefabDict() const;
  Ref<SceneLoadData::NameMap> prefab2SceneNameDict() const;
  const LoadSceneSetting& request() const { return *_loadSceneSetting; }

  // The steps of one scene.
  void LoadSceneAsset(const std::string& sceneName, const std::string& prefabPath, int32_t loadId);
  void LoadWWW(const std::string& sceneName, const std::string& url, int32_t loadId);
  void LoadSceneAsync(const std::string& sceneName, const std::string& prefabPath, int32_t loadId);
  void OnSceneLoaded(eng::Scene* scene, eng::SceneMode mode);
  void OnLoadSceneFinish();  // tells whoever asked, once
  void CloseStatic(eng::Node* root);
  void DestroySceneAssetBundle(const std::string& prefabPath);  // at the next clean point
  void Update();
  void made() override;

 protected:
  virtual bool listens() const = 0;                  // the scenes that arrive now are this one's to handle
  virtual void place(const std::string& scene) = 0;  // one of the request that is in the engine
  virtual void onComplete() {}
  virtual int32_t reportCode() const = 0;  // of a bundle that the host refuses

  void begin(const LoadSceneSetting& setting, const Callback<void()>& callback, SceneLoaderType loaderType);
  void busy(bool value);
  bool waitsOnlyForRetries() const;

  Ref<LoadSceneSetting> _loadSceneSetting = make<LoadSceneSetting>();
  SceneLoaderType _loaderType = SceneLoaderType::Empty;
  OrderedMap<std::string, std::string> awaited_;  // the bundles of the scenes that have yet to arrive
  bool busy_ = false;

 private:
  struct Retry {
    double at = 0, pause = 0;
  };
  eng::Routine fetch(std::string sceneName, std::string url);
  bool keepDownload(const std::string& sceneName, const std::string& url, const eng::WebRequest& request);
  void takeBundle(const std::string& sceneName, const std::string& url, const std::string& path,
                  const Ref<eng::Bundle>& bundle);
  bool isUnderWay(const std::string& sceneName) const;
  void arrive(const std::string& sceneName);
  void giveUp(const std::string& sceneName);
  void proceed();

  Callback<void()> _finish;
  int32_t _loadId = 0;
  int32_t framesUntilIdle_ = 0;
  OrderedMap<std::string, Retry> retries_;    // by scene
  OrderedMap<std::string, int32_t> damaged_;  // how often the download of a bundle was no scene
};

}  // namespace TessikEngine::Mgrs
