#pragma once
#include "assets/Loan.h"
#include "engine/assets/Texture.h"
#include "kernel/List.h"

namespace TessikEngine::Mgrs {

// Gives the engine the baked light of a map. The textures of the map before stay until the new ones have come.
class SceneLightmapLoader : public Object {
  CLASS(SceneLightmapLoader, Object);
  using Names = std::vector<std::string>;
  void CreateSceneLightmaps(const Names& lightmapNames, const Callback<void()>& callback);  // no names: no light maps
  bool CompareLightmapNames(const Names& one, const Names& two) const;
  void ClearLightmapNames();
  Names GetLightmapBySceneTime() const;

 protected:
  void expectLightmaps(const Ref<Groups<std::string>>& paths, int32_t sceneTime);  // for a new request
  Names lightmapsAt(int32_t sceneTime) const;

 private:
  void arrangeLightmaps();

  Ref<Groups<std::string>> _lightmapPaths;
  int32_t _sceneTime = 0;
  Names _lightmapNames;
  std::vector<Ref<eng::Texture>> _lightmapArray;
  Loan<eng::Texture> textures_;
};

}  // namespace TessikEngine::Mgrs
