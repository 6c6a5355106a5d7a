#pragma once
#include "kernel/Callback.h"
#include "kernel/Enum.h"
#include "kernel/List.h"
#include "kernel/maths.h"

namespace TessikEngine::Mgrs {

ENUM(SceneLoaderType, int32_t, Empty = 0, SceneCreateRole = 1, SceneEngine = 2);  // SceneEngine: a map of the game

// A layer of a terrain. Only its texture is ever given.
struct TerrainSettingData : Object {
  CLASS(TerrainSettingData, Object);
  FIELD(0, float, metallic);
  FIELD(0, Text, normalMap);
  FIELD(0, float, smoothness);
  FIELD(0, Color, specular);
  FIELD(0, std::string, texture);
  FIELD(0, Vec2, tileOffset);
  FIELD(0, Vec2, tileSize);
};

// A request for the scenes of a map. Whoever takes it keeps a copy.
struct LoadSceneSetting : Object {
  CLASS(LoadSceneSetting, Object);
  using Switches = Map<std::string, bool>;
  using Layers = List<Ref<TerrainSettingData>>;
  STATIC_FIELD(int32_t, SCENE_TIME_DEFAULT);
  explicit LoadSceneSetting(std::string name = "") : sceneName(std::move(name)) {}

  FIELD(0, std::string, sceneName);  // of the map
  FIELD(0, int32_t, sceneTime, SCENE_TIME_DEFAULT);
  FIELD(0, int32_t, mapId);
  FIELD(0, std::vector<std::string>, prefabPaths);    // the bundle of each scene
  FIELD(0, std::vector<std::string>, sceneNames);     // the main scene first
  FIELD(0, Ref<Switches>, prefabsData);               // by bundle: may its still objects be drawn together?
  FIELD(0, Ref<Groups<std::string>>, lightmapPaths);  // by SceneTimeType
  FIELD(0, std::string, lightProbesName);
  FIELD(0, Ref<Layers>, splatPrototypes, make<Layers>());
  Callback<void()> onLost;  // the main scene can't be had

  bool has(const std::string& scene) const { return std::ranges::count(sceneNames, scene) > 0; }
};

}  // namespace TessikEngine::Mgrs

using TessikEngine::Mgrs::LoadSceneSetting;
using TessikEngine::Mgrs::SceneLoaderType;
using TessikEngine::Mgrs::TerrainSettingData;
