/*
 * Keeps, for the renderers and terrains below a node, which light map each uses and where in it,
 * and puts that back when the component wakes. Saving empties the two lists and fills them anew
 * through record(); loading reads them and writes to the objects. PrefabLightmapData hands a
 * renderer's place to its shader as a property, and gives terrains their index and place directly.
 * PrefabLightmapData_bak writes to renderers alone, under another property name.
 */
#include "world/scenes/loading/bakedLight.h"

#include "core/log/LoggerHelper.h"
#include "engine/world/Material.h"
#include "kernel/List.h"
#include "kernel/Method.h"

namespace SpaceSystem {

DESCRIBE(RendererInfo, TerrainInfo, LightmapPlaces, PrefabLightmapData, PrefabLightmapData_bak, SceneObjects)

static void overrideOnly(eng::Renderer& renderer, std::string_view name, Vec4 value) {
  // Emptying first drops whatever other overrides the renderer had, so one that was set earlier
  // elsewhere is gone after this.
  renderer.overrides = {};
  renderer.overrides.set(name, value);
}

void LightmapPlaces::ClearLightmap() {
  SCRIPTED(ClearLightmap);
  if (cast<PrefabLightmapData>(this)) LoggerHelper::Error("ClearLightmap");
  _rendererInfo.clear();
  _terrainInfo.clear();
}

void LightmapPlaces::record() {
  for (eng::MeshRenderer* renderer : node().below<eng::MeshRenderer>()) {
    // Objects at -1 get no record, so SaveLightmap() can use the recorded number as an index.
    if (renderer->lightMap == -1) continue;
    RendererInfo& info = *_rendererInfo.emplace_back(make<RendererInfo>());
    info.renderer = renderer;
    info.lightmapIndex = renderer->lightMap;
    info.lightmapScaleOffset = renderer->lightMapPlace;
  }
  for (eng::Terrain* terrain : node().below<eng::Terrain>()) {
    if (terrain->lightMap == -1) continue;
    TerrainInfo& info = *_terrainInfo.emplace_back(make<TerrainInfo>());
    info.terrain = terrain;
    info.lightmapIndex = terrain->lightMap;
    info.lightmapScaleOffset = terrain->lightMapPlace;
  }
}

void PrefabLightmapData::LoadLightmap() {
  SCRIPTED(LoadLightmap);
  LoggerHelper::Error("LoadLightmap");
  // With no renderer recorded the call ends here, before the terrains.
  if (_rendererInfo.empty()) return;
  for (const Ref<RendererInfo>& info : std::vector(_rendererInfo))
    SetLightmapScaleOffset(&*info->renderer, info->lightmapScaleOffset);
  for (const Ref<TerrainInfo>& info : _terrainInfo) {
    info->terrain->lightMap = info->lightmapIndex;
    info->terrain->lightMapPlace = info->lightmapScaleOffset;
  }
}

void PrefabLightmapData::SaveLightmap() {
  SCRIPTED(SaveLightmap);
  // record() appends, so without this a second save would list each object twice.
  ClearLightmap();
  LoggerHelper::Error("SaveLightmap");
  record();
  const List<Ref<eng::Texture>> lightMaps(eng::lighting().lightMaps);
  for (const Ref<RendererInfo>& info : std::vector(_rendererInfo))
    SetRendererMaterialProperty(&*info->renderer, lightMaps[info->lightmapIndex]);
}

void PrefabLightmapData::SetLightmapScaleOffset(eng::Renderer* renderer, Vec4 lightmapScaleOffset) {
  SCRIPTED(SetLightmapScaleOffset, renderer, lightmapScaleOffset);
  overrideOnly(*renderer, "_LightmapScaleOffset", lightmapScaleOffset);
}
void PrefabLightmapData::SetRendererMaterialProperty(eng::Renderer* renderer, const Ref<eng::Texture>& texture) {
  SCRIPTED(SetRendererMaterialProperty, renderer, texture);
  // These go to what shared() returns, not to the renderer's overrides. Where two renderers return
  // the same one, the later texture stays.
  renderer->shared()->set("_CUSTOM_LIGHTMAP", 1.f);
  renderer->shared()->set("_Lightmap", texture);
}

void PrefabLightmapData_bak::LoadLightmap() {
  SCRIPTED(LoadLightmap);
  LoggerHelper::Error("LoadLightmap");
  for (const Ref<RendererInfo>& info : _rendererInfo)
    overrideOnly(*info->renderer, "_CustomLightmapScaleOffset", info->lightmapScaleOffset);
}
void PrefabLightmapData_bak::SaveLightmap() {
  SCRIPTED(SaveLightmap);
  ClearLightmap();
  record();
}

}  // namespace SpaceSystem
