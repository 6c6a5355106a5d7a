#pragma once
#include "engine/assets/Asset.h"
#include "engine/Component.h"

// Beside the animator of a model: changes its controller. While one loads, only the newest wish counts; all who wished
// are called once it is fulfilled.
class AnimatorProxy : public eng::Component {
  CLASS(AnimatorProxy, eng::Component);
  using VoidDelegate = Callback<void()>;
  // "path of the bundle|name of the controller in it"; anything else leaves the wish as it was.
  void SetController(const std::string& path, VoidDelegate cb);
  void GetControllerPath(const std::string& path);
  void LoadController();
  void LoadedCallback();
  void ReleaseController(const std::string& path, const std::string& assetName);

  void made() override;

 private:
  void arrived(const std::string& path);
  void gone(eng::Node*) { ReleaseController(_curControllerPath, _curAssetName); }

  std::string _lastControllerPath, _lastAssetName;  // the newest wish
  std::string _curControllerPath, _curAssetName;    // in use
  bool _isLoading = false;
  CallbackList<> _loadedCallback;
};
