#pragma once
#include "kernel/Type.h"

// What a team is gathered for, and the levels of the members whom it wants.
class TeamGamePlayTargetData : public Object {
  CLASS(TeamGamePlayTargetData, Object);
  FIELD(0, int32_t, index);   // the server's id of it; also the level from which it is offered
  FIELD(0, int32_t, langId);  // its name
  FIELD(0, int32_t, minLevel, 1);
  FIELD(0, int32_t, maxLevel);
};
