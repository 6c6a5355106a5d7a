#pragma once
#include "engine/world/lighting.h"
#include "engine/world/Renderer.h"

// What the objects of a map carry about their baked light.
namespace SpaceSystem {

struct RendererInfo : Object {
  CLASS(RendererInfo, Object);
  FIELD(0, Handle<eng::Renderer>, renderer);
  FIELD(0, int32_t, lightmapIndex);
  FIELD(0, Vec4, lightmapScaleOffset);
};

struct TerrainInfo : Object {
  CLASS(TerrainInfo, Object);
  FIELD(0, Handle<eng::Terrain>, terrain);
  FIELD(0, int32_t, lightmapIndex);
  FIELD(0, Vec4, lightmapScaleOffset);
};

// Where the renderers and terrains below a node lie in the light maps. It tells them when it wakes.
class LightmapPlaces : public eng::Component {
  CLASS(LightmapPlaces, eng::Component);
  FIELD(0, std::vector<Ref<RendererInfo>>, _rendererInfo);
  FIELD(0, std::vector<Ref<TerrainInfo>>, _terrainInfo);
  void ClearLightmap();

 protected:
  void record();  // the places that they have now
};

class PrefabLightmapData : public LightmapPlaces {
  CLASS(PrefabLightmapData, LightmapPlaces);
  void wake() override { LoadLightmap(); }
  void LoadLightmap();
  void SaveLightmap();  // for whoever makes a map
  void SetLightmapScaleOffset(eng::Renderer* renderer, Vec4 lightmapScaleOffset);
  void SetRendererMaterialProperty(eng::Renderer* renderer, const Ref<eng::Texture>& texture);
};

// The older form, for shaders that name the place otherwise.
class PrefabLightmapData_bak : public LightmapPlaces {
  CLASS(PrefabLightmapData_bak, LightmapPlaces);
  FIELD(0, std::vector<Ref<eng::Texture>>, m_Lightmaps);
  void wake() override { LoadLightmap(); }
  void LoadLightmap();
  void SaveLightmap();
};

// A record of a scene's objects; the lists go side by side.
struct SceneObjects : eng::Component {
  CLASS(SceneObjects, eng::Component);
  FIELD(0, std::vector<std::string>, objects);
  FIELD(0, std::vector<std::string>, meshes);
  FIELD(0, std::vector<std::string>, materials);
  FIELD(0, std::vector<Vec4>, lightmapScaleOffset);
  FIELD(0, std::vector<int32_t>, lightmapIndex);
};

}  // namespace SpaceSystem
