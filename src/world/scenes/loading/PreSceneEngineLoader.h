#pragma once
#include "world/scenes/loading/SceneBundleLoader.h"

namespace TessikEngine::Mgrs {

// Brings the scenes of a map into the engine ahead of time and hides them: entering it later only has to show them.
class PreSceneEngineLoader : public SceneBundleLoader {
  CLASS(PreSceneEngineLoader, SceneBundleLoader);
  using SceneBundleLoader::SceneBundleLoader;
  void LoadScene(LoadSceneSetting* setting, const Callback<void()>& callback, SceneLoaderType loaderType);
  bool isInPreLoading() const;
  void isInPreLoading(bool value);
  bool IsAllScenePreLoaded() const;  // or given up
  void yieldIfStuck();               // to a load that waits

 private:
  bool listens() const override { return busy_; }
  void place(const std::string& scene) override;
  int32_t reportCode() const override;
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::PreSceneEngineLoader;
