#pragma once
#include "engine/Node.h"
#include "kernel/List.h"

// The children of a node "fx_wing" are parts of a wing that show from some visual quality on. One of these names sets
// the level for its node and for the siblings that follow it.
class WingQualityConfig : public Object {
  CLASS(WingQualityConfig, Object);
  TEXT_CONSTANT(LEVEL_H_NAME, "level_H");
  TEXT_CONSTANT(LEVEL_M_NAME, "level_M");
  TEXT_CONSTANT(LEVEL_L_NAME, "level_L");
  TEXT_CONSTANT(NAME_FX_WING, "fx_wing");
};

// The paths of those parts in one model, by level.
class WingQualityData : public Object {
  CLASS(WingQualityData, Object);
  FIELD(0, Ref<Groups<std::string>>, wingQualityPathDict, make<Groups<std::string>>());
  explicit WingQualityData(eng::Node* wing);
  void CachePath(eng::Node* part);

 private:
  std::string pathInWing(const eng::Node& part) const;
  std::string _wingName;
};

// For the scripts: shows the parts of a wing that the visual quality allows.
class ACTWingQuality : public Object {
  CLASS(ACTWingQuality, Object);
  static void UpdateWingQuality(eng::Node* wing);
  static Ref<WingQualityData> GetWingQualityData(eng::Node* wing);  // gathered once for each name of a model
  static void SetWingPathVisible(eng::Node* wing, const std::vector<std::string>& paths, bool visible);
};
