/*
 * Loads the light maps of a request and hands them to the engine in one go. The paths are kept by
 * time of day; a caller picks a list and passes it to CreateSceneLightmaps, which reuses the
 * finished array if the names are the same, or loads the textures and arranges them by number.
 * Names and textures share their index, so both must change together.
 */
#include "world/scenes/loading/SceneLightmapLoader.h"

#include "core/log/LoggerHelper.h"
#include "engine/assets/Bundle.h"
#include "engine/world/lighting.h"
#include "engine/world/Material.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/space/spaceSections.h"

namespace TessikEngine::Mgrs {

DESCRIBE(SceneLightmapLoader)

void SceneLightmapLoader::expectLightmaps(const Ref<Groups<std::string>>& paths, int32_t sceneTime) {
  _lightmapPaths = paths;
  _sceneTime = sceneTime;
  _lightmapNames.clear();
  _lightmapArray.clear();
  textures_.cancel();
}

SceneLightmapLoader::Names SceneLightmapLoader::lightmapsAt(int32_t sceneTime) const {
  const auto paths = _lightmapPaths ? _lightmapPaths->entries.get(sceneTime) : nullptr;
  return paths ? paths->items : Names();
}
SceneLightmapLoader::Names SceneLightmapLoader::GetLightmapBySceneTime() const {
  SCRIPTED(GetLightmapBySceneTime);
  const Names own = lightmapsAt(_sceneTime);
  // A time of day without light maps of its own falls back to those filed under NONE.
  return own.empty() ? lightmapsAt(SceneTimeType::NONE) : own;
}

bool SceneLightmapLoader::CompareLightmapNames(const Names& one, const Names& two) const {
  SCRIPTED(CompareLightmapNames, one, two);
  return one == two;
}

void SceneLightmapLoader::ClearLightmapNames() {
  SCRIPTED(ClearLightmapNames);
  _lightmapNames.clear();
  _lightmapArray.clear();
  textures_.clear();
}

void SceneLightmapLoader::CreateSceneLightmaps(const Names& lightmapNames, const Callback<void()>& callback) {
  SCRIPTED(CreateSceneLightmaps, lightmapNames, callback);
  if (lightmapNames.empty()) ClearLightmapNames();
  // Equal names alone aren't enough: while the textures still load, the array isn't filled for
  // them yet. An empty request has just been cleared above, so it matches here and sets an empty
  // array.
  if (CompareLightmapNames(_lightmapNames, lightmapNames) && !textures_.loading()) {
    eng::lighting().lightMaps = _lightmapArray;
    eng::lighting().probes.clear();
    return callback.callIfAlive();
  }
  _lightmapNames = lightmapNames;
  textures_.loadAll(lightmapNames, [this, callback](eng::Texture*) {
    arrangeLightmaps();
    eng::lighting().lightMaps = _lightmapArray;
    eng::globalShaderValues().keyword("LIGHTMAP_OFF", false);
    eng::globalShaderValues().keyword("LIGHTMAP_ON", true);
    callback.callIfAlive();
  });
}

// "Lightmap-3_comp" is number 3. One without a number stands for itself.
static std::string lightmapNumber(const std::string& path) {
  const std::string name = eng::assetNameOf(path);
  const size_t dash = name.find('-');
  // A dash at the very end does no harm, as the character read after it is then the terminating
  // zero, which is no digit.
  if (dash != name.npos && isDigit(name[dash + 1])) return name.substr(dash + 1, 1);
  LoggerHelper::Error("the light map " + path + " has no number");
  // The slash keeps such a key apart from the digits, so it can't share a place with a numbered
  // map.
  return "/" + path;
}

// One place for each number, in the order in which they first appear. A texture that didn't come leaves its place
// empty.
void SceneLightmapLoader::arrangeLightmaps() {
  OrderedMap<std::string, Ref<eng::Texture>> places;
  for (size_t i = 0; i < _lightmapNames.size(); i++) {
    // For Lightmap-0_a, Lightmap-1_a and Lightmap-0_b there are two places, and the third texture
    // replaces the first in place 0. If the third didn't come, the first stays.
    Ref<eng::Texture>& place = places.getOrAdd(lightmapNumber(_lightmapNames[i]));
    if (textures_[i]) place = textures_[i];
  }
  _lightmapArray.clear();
  for (const auto& place : places) _lightmapArray.push_back(place.value);
}

}  // namespace TessikEngine::Mgrs
