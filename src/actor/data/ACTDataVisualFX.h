#pragma once
#include "actor/data/eventParts.h"

// An effect that events, buffs and bullets name by its id.
struct ACTDataVisualFX : Object {
  CLASS(ACTDataVisualFX, Object);
  FIELD(9, int32_t, TypeID, 9999);
  FIELD(10, int32_t, ID);
  FIELD(11, std::string, Perfabs_H_Name);  // the templates for high, middle and low quality
  FIELD(12, std::string, Perfabs_M_Name);
  FIELD(13, std::string, Perfabs_L_Name);
  FIELD(0, Ref<eng::Asset>, Perfabs_H);
  FIELD(0, Ref<eng::Asset>, Perfabs_M);
  FIELD(0, Ref<eng::Asset>, Perfabs_L);
  FIELD(16, float, Duration, -1);  // seconds; below 0: until it is stopped
  FIELD(17, bool, IsLoop, true);
  FIELD(18, ACTVFXLocationType, LocationType);
  FIELD(19, Ref<ACTVector3>, LocationReal, make<ACTVector3>());
  FIELD(0, Vec3, Location);
  FIELD(20, std::string, Slot);
  Ref<ACTDataVisualFX> Clone() const;  // without its TypeID
};
