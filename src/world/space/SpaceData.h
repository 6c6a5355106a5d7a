#pragma once
#include "kernel/Type.h"

// What the file of a space says.
class SpaceData : public Object {
  CLASS(SpaceData, Object);
  std::string GetMonsterIds(int32_t filedcopyRefreshId) const;  // "101,102": who appears at that point; may be empty
};

struct EntityCampData : Object {
  CLASS(EntityCampData, Object);
  FIELD(0, int32_t, camp_pve_type_i);
  FIELD(0, int32_t, camp_pvp_type_i);
};
