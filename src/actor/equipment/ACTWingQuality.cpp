/*
 * Switches the parts under a wing's "fx_wing" nodes on or off to suit the current visual quality.
 * The first request for a wing name walks that wing's nodes and stores the part paths by level.
 * Later requests with the same name reuse them, and UpdateWingQuality looks each path up in the
 * wing it was given.
 */
#include "actor/equipment/ACTWingQuality.h"

#include "actor/ACTSystemDriver.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

DESCRIBE(WingQualityConfig, WingQualityData, ACTWingQuality)

namespace {
struct KnownWings : OrderedMap<std::string, Ref<WingQualityData>> {};
}  // namespace

WingQualityData::WingQualityData(eng::Node* wing) : _wingName(wing->name) {}

void WingQualityData::CachePath(eng::Node* part) {
  SCRIPTED(CachePath, part);
  int32_t level = 0;
  for (int i = 0; i < part->childCount(); i++) {
    eng::Node* child = part->child(i);
    // Only direct children of "fx_wing" are recorded; elsewhere the walk goes deeper. With
    // children a, level_H, b, level_L the levels are 0, 3, 3, 1.
    if (part->name != WingQualityConfig::NAME_FX_WING) {
      CachePath(child);
      continue;
    }
    if (child->name == WingQualityConfig::LEVEL_H_NAME) level = 3;
    if (child->name == WingQualityConfig::LEVEL_M_NAME) level = 2;
    if (child->name == WingQualityConfig::LEVEL_L_NAME) level = 1;
    groupOf(*wingQualityPathDict, level).push_back(pathInWing(*child));
  }
}

std::string WingQualityData::pathInWing(const eng::Node& part) const {
  const eng::Node* above = part.parent();
  const std::string name = part.name;
  // The wing's own name is left out, since SetWingPathVisible searches from the wing:
  // "body/fx_wing/level_H".
  return !above || above->name == _wingName ? name : pathInWing(*above) + "/" + name;
}

Ref<WingQualityData> ACTWingQuality::GetWingQualityData(eng::Node* wing) {
  SCRIPTED_STATIC(ACTWingQuality, GetWingQualityData, wing);
  auto& known = eng::single<KnownWings>();
  const std::string name = wing->name;
  if (!known.has(name)) known.add(name, make<WingQualityData>(wing))->CachePath(wing);
  return known[name];
}

void ACTWingQuality::UpdateWingQuality(eng::Node* wing) {
  SCRIPTED_STATIC(ACTWingQuality, UpdateWingQuality, wing);
  const auto levels = GetWingQualityData(wing)->wingQualityPathDict;
  for (const auto& [level, paths] : *levels)
    SetWingPathVisible(wing, paths->items, ACTSystemDriver::CurVisualQuality >= level);
}

void ACTWingQuality::SetWingPathVisible(eng::Node* wing, const std::vector<std::string>& paths, bool visible) {
  SCRIPTED_STATIC(ACTWingQuality, SetWingPathVisible, wing, paths, visible);
  for (const std::string& path : paths)
    if (eng::Node* part = wing->find(path)) part->active(visible);
}
