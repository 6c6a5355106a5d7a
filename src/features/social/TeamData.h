#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's team.
class TeamData : public Object {
  CLASS(TeamData, Object);
};

}  // namespace Modules::Data

using Modules::Data::TeamData;
