#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's place in the arena, and his opponents.
class ArenaDataManager : public Object {
  CLASS(ArenaDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::ArenaDataManager;
