/*
 * Turns the data of a space into a load request and finishes the entry into the map once its
 * scenes are in. A load passes through the manager, then the steps of entering and the preload
 * manager, and at the end sets fog and ambient light and tells the caller. Since all this takes
 * many frames, each load has a number, and a later load silences the callbacks of earlier ones. A
 * preload takes the short way, without the steps of entering.
 */
#include "world/scenes/loading/SceneLoader.h"

#include "actor/death/ActorDeathController.h"
#include "actor/effects/ACTVisualFXManager.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/movement/inputStates.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "engine/layers.h"
#include "engine/world/lighting.h"
#include "render/light/FarFogPlane.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "tables/instance/map_helper.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/loading/bakedLight.h"
#include "world/scenes/loading/PreloadManager.h"
#include "world/scenes/loading/SceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"
#include "world/scenes/Scene.h"
#include "world/space/SpaceData.h"

namespace GameMain::GlobalManager {

DESCRIBE(SceneLoader)

static void applyLight(const Ref<SpaceData>& space) {
  // Each has its own attempt, so that a space with broken fog data still gets its render settings.
  attempt("SceneLoader-ResetFog()", [&] { SceneLoader::ResetFog(space); });
  attempt("SceneLoader-ResetRenderSetting()", [&] { SceneLoader::ResetRenderSetting(space); });
}

void SceneLoader::Load(const Ref<SpaceData>& spaceData, SceneLoaderType scenesType, int32_t mapId,
                       const Callback<void()>& onFinishLoaded) {
  SCRIPTED_STATIC(SceneLoader, Load, spaceData, scenesType, mapId, onFinishLoaded);
  const Ref<LoadSceneSetting> setting = GenerateLoadSceneSetting(spaceData, mapId);
  if (const Ref<Scene> scene = GameSceneManager::GetInstance()->scene())
    setting->onLost = bind(scene.get(), &Scene::offerRetry);
  GameObjectPoolManager::GetInstance()->Clear();
  // The effects are kept when the same map is loaded again; the exchange stores the new id and
  // compares the old one in a single step.
  if (std::exchange(_mapId, mapId) != mapId) ACTVisualFXManager::GetInstance()->ReleaseACTVisualFx();

  // Load 7 stops here as soon as load 8 has begun, because lastLoad_ is then 8. It also stops when
  // the owner of its callback is gone; a load without a callback still counts as wanted.
  const auto isWanted = [onFinishLoaded, load = ++lastLoad_] {
    return load == lastLoad_ && !(onFinishLoaded && onFinishLoaded.dead());
  };
  const Callback<void()> finish = [=] {
    // Asked a second time, as another load may have begun while the preload manager was at work.
    if (!isWanted()) return;
    applyLight(spaceData);
    onFinishLoaded.callIfAlive();
  };
  // Set before the request is made, because the manager may ask it during the call.
  SceneLoadManager::Instance()->ClearSceneAssets = &SceneLoader::IsClearSceneAssets;
  SceneLoadManager::Instance()->LoadScene(&*setting, scenesType, [=] {
    if (!isWanted()) return;
    attemptEach("SceneLoader-Load()", {
                                          [] { SceneLoadManager::Instance()->OnEnterScene(); },
                                          [] { ActorDeathController::DestroyAllDeadBody(); },
                                          [] { PreloadManager::GetInstance()->OnPlayerEnterWorld(); },
                                      });
    // If the preload manager fails, finish is called directly; the caller would otherwise wait for
    // an end that never comes.
    if (!attempt("SceneLoader-Load()", [&] { PreloadManager::GetInstance()->BeforeEnterScene(finish); })) finish();
  });
}

void SceneLoader::PreLoadScene(const Ref<SpaceData>& spaceData, SceneLoaderType scenesType, int32_t mapId,
                               const Callback<void()>& onFinishLoaded) {
  SCRIPTED_STATIC(SceneLoader, PreLoadScene, spaceData, scenesType, mapId, onFinishLoaded);
  const Ref<LoadSceneSetting> setting = GenerateLoadSceneSetting(spaceData, mapId);
  const std::string first = setting->sceneNames.empty() ? "" : setting->sceneNames[0];
  const auto present = SceneLoadManager::Instance()->sceneLoader->loadData;
  // Only the first scene decides. If it is loaded or on its way, there is nothing to preload and
  // the caller is told at once.
  if (present->loadedSceneSet.has(first) || present->loadingSceneSet.has(first)) return onFinishLoaded.callIfAlive();
  SceneLoadManager::Instance()->PreLoadScene(&*setting, scenesType, [=] {
    if (scenesType != SceneLoaderType::SceneEngine) applyLight(spaceData);  // a map stays hidden until it is entered
    onFinishLoaded.callIfAlive();
  });
}

Ref<LoadSceneSetting> SceneLoader::GenerateLoadSceneSetting(const Ref<SpaceData>& spaceData, int32_t mapId) {
  SCRIPTED_STATIC(SceneLoader, GenerateLoadSceneSetting, spaceData, mapId);
  const auto setting = make<LoadSceneSetting>(spaceData->globalParams->mapname.str());
  setting->sceneTime = SceneTimeType::DAY;
  setting->mapId = mapId;
  setting->prefabsData = make<LoadSceneSetting::Switches>();
  // Paths and names are filled in step, so one index means the same scene in both. The first is
  // the main scene: its name decides whether the map is already in view, and its bundle is the one
  // that may be cached.
  for (const auto scenes = spaceData->AssetsInfo(); const auto& [path, name] : *scenes) {
    setting->prefabPaths.push_back(path);
    setting->sceneNames.push_back(name);
    setting->prefabsData->entries.add(path, GMState::staticBatching);
  }
  setting->lightmapPaths = spaceData->LightmapPaths();
  setting->splatPrototypes = GetTerrainSetting(spaceData->terrainSettings);
  return setting;
}

Ref<LoadSceneSetting::Layers> SceneLoader::GetTerrainSetting(const Ref<TerrainSettingsData>& terrainSettings) {
  SCRIPTED_STATIC(SceneLoader, GetTerrainSetting, terrainSettings);
  // No layers at all, rather than an empty list, tell the loader to leave the terrain as it is.
  if (!terrainSettings || terrainSettings->texture.isEmpty()) return nullptr;
  const auto layers = make<LoadSceneSetting::Layers>();
  // The order in the text is the order of the terrain's layers: "a,b" puts a on layer 0 and b on
  // layer 1.
  for (const std::string& path : split(*terrainSettings->texture, ","))
    layers->items.emplace_back(make<TerrainSettingData>())->texture = path;
  return layers;
}

bool SceneLoader::leavesTheWild(int32_t fromMapId, int32_t toMapId) {
  // Map 0 stands for no map before, so there is nothing to leave.
  if (fromMapId == 0) return false;
  const auto instanceOf = [](int32_t mapId) {
    return GameData::instance_helper::GetInstanceCfg(GameData::map_helper::GetInstanceIDByMapID(mapId));
  };
  const auto from = instanceOf(fromMapId), to = instanceOf(toMapId);
  // True only on the way from a Field instance to one of another type. Field to Field is false,
  // and so is a map whose instance has no configuration.
  return from && to && from->type() == GameData::ChapterType::Field && to->type() != GameData::ChapterType::Field;
}
bool SceneLoader::IsClearSceneAssets(int32_t preMapId, int32_t curMapId) {
  SCRIPTED_STATIC(SceneLoader, IsClearSceneAssets, preMapId, curMapId);
  // On leaving the wild the answer is false, and its scenes are only hidden; in other cases the
  // map before is unloaded.
  return !leavesTheWild(preMapId, curMapId);
}

// ---- Fog and light

eng::Node* SceneLoader::findFarFog(const Ref<SpaceData>& spaceData) {
  // The map's own plane comes first, because a hidden map may have one of the same name. For the
  // map name "401" the path is "401_1/Fog_FarPlane".
  eng::Node* own = spaceData ? eng::find(spaceData->globalParams->mapname.str() + "_1/Fog_FarPlane") : nullptr;
  return own ? Found(own) : eng::find("Fog_FarPlane");
}

void SceneLoader::ResetFog(const Ref<SpaceData>& spaceData) {
  SCRIPTED_STATIC(SceneLoader, ResetFog, spaceData);
  eng::Node* node = findFarFog(spaceData);
  FarFogPlane* fog = node ? node->get<FarFogPlane>() : nullptr;
  if (!fog) return;
  // Without day colours the plane keeps its values. With them, the distances need a day entry too,
  // and each list must hold at least two values.
  if (const auto colors = spaceData->baseSettings->FarFogColorSetting()->entries.get(SceneTimeType::DAY)) {
    const auto distances = spaceData->baseSettings->FarFogDistanceSetting()->entries[SceneTimeType::DAY];
    fog->fogColor1 = (*colors)[0];
    fog->fogColor2 = (*colors)[1];
    fog->fogStart = float((*distances)[0]);
    fog->fogEnd = float((*distances)[1]);
  }
  fog->ResetFog();
  node->layer = eng::layerOf("Water");
}

std::optional<Color> SceneLoader::colorOf(const Text& text) {
  std::vector<std::string> items = split(text.view(), ",");
  // Brings the list to exactly three items. "1,1,1,0.5" loses its fourth number, while "0.2,0.4"
  // gets an empty third item, which is no number and ends in the error below.
  items.resize(3);
  const auto r = tryParse<float>(items[0]), g = tryParse<float>(items[1]), b = tryParse<float>(items[2]);
  if (r && g && b) return Color(*r, *g, *b);
  LoggerHelper::Error(fmt("a colour of a space needs three numbers: \"{0}\"", text.view()));
  return {};
}

void SceneLoader::ResetRenderSetting(const Ref<SpaceData>& spaceData) {
  SCRIPTED_STATIC(SceneLoader, ResetRenderSetting, spaceData);
  const BaseSettingsData& settings = *spaceData->baseSettings;
  eng::Fog& fog = eng::lighting().fog;
  fog.on = settings.is_fog_i == 1;
  // An unreadable colour leaves the one already set, and so does a mode outside 1 to 3 in the line
  // after.
  fog.color = colorOf(settings.fog_color_l).value_or(fog.color);
  if (settings.fog_mode_i >= 1 && settings.fog_mode_i <= 3) fog.mode = eng::Fog::Mode(settings.fog_mode_i);
  fog.start = settings.fog_start_distance_f;
  fog.end = settings.fog_end_distance_f;
  if (const std::optional<Color> ambient = colorOf(settings.ambient_light_l)) {
    // Only the brightness drops, to 70 percent, while hue and saturation stay: (1, 0.5, 0) becomes
    // (0.7, 0.35, 0).
    Hsv dimmed = toHsv(*ambient);
    dimmed.value *= 0.7f;
    eng::lighting().ambient = fromHsv(dimmed);
  }
}

// ---- For scripts

template<class T> static T* firstInScenes() {
  // The scenes are searched in the order in which they were loaded, and the first one with a match
  // ends the search.
  for (const Handle<eng::Node>& root : SceneLoadManager::Instance()->sceneGameObjects())
    if (const std::vector<T*> found = root->below<T>(); !found.empty()) return found[0];
  return nullptr;
}
Handle<SpaceSystem::SceneObjects> SceneLoader::GetSceneObjects() {
  SCRIPTED_STATIC(SceneLoader, GetSceneObjects);
  return firstInScenes<SpaceSystem::SceneObjects>();
}
Handle<SpaceSystem::PrefabLightmapData> SceneLoader::GetPrefabLightmapData() {
  SCRIPTED_STATIC(SceneLoader, GetPrefabLightmapData);
  return firstInScenes<SpaceSystem::PrefabLightmapData>();
}

Found<eng::Node> SceneLoader::GetTransformByName(eng::Node* root, const std::string& name) {
  SCRIPTED_STATIC(SceneLoader, GetTransformByName, root, name);
  eng::Node* first = nullptr;
  root->each([&](eng::Node& node) {
    // The walk goes on through the whole tree, so the check of first keeps a later node of the
    // same name from replacing the earlier one. Without a match the result is null.
    if (!first && node.name == name) first = &node;
  });
  return first;
}
int32_t SceneLoader::SortFunc(int32_t cnt1, int32_t cnt2) {
  SCRIPTED_STATIC(SceneLoader, SortFunc, cnt1, cnt2);
  // Gives -1, 0 or 1 for ascending order. Unlike a subtraction, the two comparisons can't
  // overflow, even for the smallest int32_t against 1.
  return (cnt1 > cnt2) - (cnt1 < cnt2);
}

}  // namespace GameMain::GlobalManager
