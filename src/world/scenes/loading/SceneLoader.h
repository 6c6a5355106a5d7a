#pragma once
#include "engine/Node.h"
#include "world/scenes/loading/LoadSceneSetting.h"

class SpaceData;
namespace SpaceSystem {
class PrefabLightmapData;
struct SceneObjects;
struct TerrainSettingsData;
}  // namespace SpaceSystem

namespace GameMain::GlobalManager {

// Loads the scenes that a space names, and gives the world the space's fog and light.
class SceneLoader : public Object {
  CLASS(SceneLoader, Object);
  // The callback runs when the main scene is in and the entities have entered it; never when a later load came first.
  // Where the main scene can't be had, the present Scene offers another try.
  static void Load(const Ref<SpaceData>& spaceData, SceneLoaderType scenesType, int32_t mapId,
                   const Callback<void()>& onFinishLoaded);
  static void PreLoadScene(const Ref<SpaceData>& spaceData, SceneLoaderType scenesType, int32_t mapId,
                           const Callback<void()>& onFinishLoaded);
  static Ref<LoadSceneSetting> GenerateLoadSceneSetting(const Ref<SpaceData>& spaceData, int32_t mapId);
  static Ref<LoadSceneSetting::Layers> GetTerrainSetting(const Ref<SpaceSystem::TerrainSettingsData>& terrainSettings);
  static bool IsClearSceneAssets(int32_t preMapId, int32_t curMapId);  // a field that one will return to is kept
  static bool leavesTheWild(int32_t fromMapId, int32_t toMapId);

  static void ResetFog(const Ref<SpaceData>& spaceData);
  static void ResetRenderSetting(const Ref<SpaceData>& spaceData);
  static eng::Node* findFarFog(const Ref<SpaceData>& spaceData);
  static std::optional<Color> colorOf(const Text& text);  // "r,g,b"; anything else is logged

  // The first one in the loaded scenes.
  static Handle<SpaceSystem::SceneObjects> GetSceneObjects();
  static Handle<SpaceSystem::PrefabLightmapData> GetPrefabLightmapData();
  static Found<eng::Node> GetTransformByName(eng::Node* root, const std::string& name);
  static int32_t SortFunc(int32_t cnt1, int32_t cnt2);

 private:
  STATIC_FIELD(int32_t, _mapId);
  STATIC_FIELD(uint32_t, lastLoad_);
};

}  // namespace GameMain::GlobalManager

using GameMain::GlobalManager::SceneLoader;
