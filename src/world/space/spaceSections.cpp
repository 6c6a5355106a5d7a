/*
 * Saves three sections of a space's data, each under its own tag, and turns some of their stored
 * fields into values the game can use. The entry point is kept as scaled integers and converted on
 * the way in and out. The far fogs are kept as text, and the first request for either of their
 * tables parses both.
 */
#include "world/space/spaceSections.h"

#include "engine/assets/Asset.h"
#include "engine/Node.h"
#include "kernel/Method.h"
#include "kernel/text.h"

DESCRIBE(TerrainSettingsData, GlobalParamsData, BaseSettingsData)

void TerrainSettingsData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  saveAs(SpaceDataTag::TAG_TERRAIN_SETTINGS, "    ", stream);
}

Vec3 GlobalParamsData::GetEnterPoint() const {
  SCRIPTED(GetEnterPoint);
  const auto real = &SpaceDataConfig::ScaleToReal;
  return {real(enter_pos_x_i), real(enter_pos_y_i), real(enter_pos_z_i)};
}

void GlobalParamsData::ResetPos() {
  SCRIPTED(ResetPos);
  if (!enterPosObj) return;
  const Vec3 at = enterPosObj->pos();
  enter_pos_x_i = SpaceDataConfig::RealToScale(at.x);
  enter_pos_y_i = SpaceDataConfig::RealToScale(at.y);
  enter_pos_z_i = SpaceDataConfig::RealToScale(at.z);
}

void GlobalParamsData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  // The integers are taken from the node first, so the saved point is where the node stands now;
  // without a node they stay as they are.
  ResetPos();
  saveAs(SpaceDataTag::TAG_GLOBAL_PARAMS, "    ", stream);
}

void BaseSettingsData::readFarFog() {
  // The colour table alone tells that both were read, so a later change of the texts has no
  // effect.
  if (_farFogColorSetting) return;
  _farFogColorSetting = make<Groups<Color>>();
  _farFogDistanceSetting = make<Groups<int32_t>>();
  for (const auto& [time, text] :
       {std::pair(SceneTimeType::DAY, day_farfog_l), {SceneTimeType::NIGHT, night_farfog_l}}) {
    if (text.isEmpty()) continue;
    const std::vector<std::string> items = split(*text, ",");
    if (items.size() < 8) throw FormatError("a far fog needs eight numbers: " + *text);
    const auto number = [&](size_t i) { return parse<int32_t>(items[i]); };
    const auto color = [&](size_t i) { return Color(number(i) / 255.f, number(i + 1) / 255.f, number(i + 2) / 255.f); };
    // "255,0,0,0,0,255,10,80" gives red and blue here, and 10 and 80 as the distances below.
    const std::vector<Color> colors{color(0), color(3)};
    const std::vector<int32_t> distances{number(6), number(7)};
    groupOf(*_farFogColorSetting, time) = colors;
    groupOf(*_farFogDistanceSetting, time) = distances;
  }
}
Ref<Groups<Color>> BaseSettingsData::FarFogColorSetting() {
  GETTER(FarFogColorSetting);
  readFarFog();
  return _farFogColorSetting;
}
Ref<Groups<int32_t>> BaseSettingsData::FarFogDistanceSetting() {
  GETTER(FarFogDistanceSetting);
  readFarFog();
  return _farFogDistanceSetting;
}

void BaseSettingsData::Save(SpaceWriter* stream) {
  SCRIPTED(Save, stream);
  saveAs(SpaceDataTag::TAG_BASE_SETTINGS, "    ", stream);
}
