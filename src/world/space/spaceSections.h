#pragma once
#include "kernel/maths.h"
#include "world/space/ISpaceData.h"

namespace eng {
class Asset;
class Node;
}  // namespace eng

namespace SpaceSystem {

CONSTANTS(SceneTimeType, NONE = 0, DAY = 1, NIGHT = 2);

struct TerrainSettingsData : ISpaceData {
  CLASS(TerrainSettingsData, ISpaceData);
  FIELD(0, Text, texture);  // one path for each layer of the terrain
  void Save(SpaceWriter* stream) override;
};

}  // namespace SpaceSystem

using SpaceSystem::SceneTimeType;
using SpaceSystem::TerrainSettingsData;

// What a space is made of, and where one arrives.
struct GlobalParamsData : ISpaceData {
  CLASS(GlobalParamsData, ISpaceData);
  FIELD(0, Text, spacename);
  FIELD(0, Text, mapname);  // the folder of its scenes; several spaces may share one
  FIELD(0, Text, assets);   // its scenes, the main one first; none: one that is named as the map
  FIELD(0, Text, trapname);
  FIELD(0, int32_t, enter_pos_x_i);
  FIELD(0, int32_t, enter_pos_y_i);
  FIELD(0, int32_t, enter_pos_z_i);
  FIELD(0, Text, start_actions_l);
  FIELD(0, Ref<eng::Asset>, mapPrefab);  // these two belong to an editing scene
  FIELD(0, Handle<eng::Node>, enterPosObj);

  Vec3 GetEnterPoint() const;
  void ResetPos();  // to that of enterPosObj
  void Save(SpaceWriter* stream) override;
};

// Light and fog. Colours are r,g,b from 0 to 1.
struct BaseSettingsData : ISpaceData {
  CLASS(BaseSettingsData, ISpaceData);
  FIELD(0, int32_t, is_fog_i);
  FIELD(0, Text, fog_color_l);
  FIELD(0, int32_t, fog_mode_i);
  FIELD(0, float, fog_start_distance_f);
  FIELD(0, float, fog_end_distance_f);
  FIELD(0, Text, ambient_light_l);
  FIELD(0, Text, camera_near_far_l);
  FIELD(0, Text, lightmaps_l);
  FIELD(0, Text, day_lightmaps_l);
  FIELD(0, Text, day_farfog_l);  // two colours from 0 to 255, then start and end
  FIELD(0, Text, night_lightmaps_l);
  FIELD(0, Text, night_farfog_l);
  FIELD(0, Text, light_probes);

  // Two of each, by SceneTimeType.
  Ref<Groups<Color>> FarFogColorSetting();
  Ref<Groups<int32_t>> FarFogDistanceSetting();
  void Save(SpaceWriter* stream) override;

 private:
  void readFarFog();
  Ref<Groups<Color>> _farFogColorSetting;
  Ref<Groups<int32_t>> _farFogDistanceSetting;
};
