#pragma once
#include "world/space/EntityData.h"
#include "world/space/GearsData.h"
#include "world/space/spaceSections.h"

// What the file of a space says: its scenes, its light and the records of its scripted actions. Damage throws, and
// leaves what was read before it.
class SpaceData : public ISpaceData {
  CLASS(SpaceData, ISpaceData);
  using Paths = Ref<List<std::string>>;
  FIELD(0, Ref<BaseSettingsData>, baseSettings, make<BaseSettingsData>());
  FIELD(0, Ref<GlobalParamsData>, globalParams, make<GlobalParamsData>());
  FIELD(0, Ref<TerrainSettingsData>, terrainSettings, make<TerrainSettingsData>());
  FIELD(0, Ref<EntitiesData>, entities, make<EntitiesData>());
  FIELD(0, Ref<GearsData>, gears, make<GearsData>());

  void Load(const Ref<XmlElement>& xmlDoc) override;
  void Save(SpaceWriter* stream) override;

  Ref<Map<std::string, std::string>> AssetsInfo();  // the names of its scenes by the paths of their bundles
  Ref<Groups<std::string>> LightmapPaths();         // by SceneTimeType; none for a time without any
  std::string TrapPath() const;
  Text LightProbesPath() const;
  Paths TransformPath(const Text& source) const;                // of a list of names; none for an empty one
  std::string GetMonsterIds(int32_t filedcopyRefreshId) const;  // "101,102": who appears at that point; may be empty

  // Each member of `data` as an element of its name, those of its own class first. Only int32, float and text are
  // read; references aren't written.
  static void SetValuesByXMLData(Object* data, const Ref<XmlElement>& xmlDoc);
  static void SaveDataToStream(Object* data, SpaceWriter* stream, const std::string& space);

  static constexpr int32_t kFirstMapOfOtherBrand = 90000;

 private:
  std::string folderBelow(std::string_view top) const;

  const Ref<Map<std::string, std::string>> temp = make<Map<std::string, std::string>>();
  Ref<Groups<std::string>> _lightmapPaths;
};
