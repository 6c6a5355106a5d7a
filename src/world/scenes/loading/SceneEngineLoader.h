#pragma once
#include "world/scenes/loading/SceneBundleLoader.h"

namespace eng {
class Terrain;
}

namespace TessikEngine::Mgrs {

// Shows the scenes of a map in place of those of the map before, which are unloaded or only hidden.
class SceneEngineLoader : public SceneBundleLoader {
  CLASS(SceneEngineLoader, SceneBundleLoader);
  SceneEngineLoader() : SceneBundleLoader(make<SceneLoadData>()) {}
  void made() override;

  void LoadScene(LoadSceneSetting* setting, const Callback<void()>& callback, SceneLoaderType loaderType,
                 bool isClearScene);
  void ClearScene(bool isClearSceneAssets, LoadSceneSetting* setting);  // makes way for that request
  void OnSceneUnloaded(eng::Scene* scene);
  void ShowStatic(eng::Node* root);
  bool isInLoadingScene() const;
  void isInLoadingScene(bool value);
  bool IsAllSceneLoaded() const;  // or given up
  bool showsMainScene() const;
  std::vector<Handle<eng::Node>> GetGameObjects() const;  // the root of each loaded scene of the request

  bool NeedResetLightMap() const;
  Names GetLightMap() const;
  Handle<eng::Terrain> GetTerrain() const;
  void OptimizeEngineTerrainMem();
  void LoadTerrains();
  bool IsTerrainTexture(const std::string& path) const;

 private:
  bool listens() const override;
  void place(const std::string& scene) override { loadData->show(scene); }
  void onComplete() override;
  int32_t reportCode() const override;

  OrderedSet<std::string> _cachedSceneSet;  // bundles that the sweep leaves alone
  Loan<eng::Texture> terrainTextures_;
};

struct SceneTerrainLoader : SceneEngineLoader {
  CLASS(SceneTerrainLoader, SceneEngineLoader);
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::SceneEngineLoader;
