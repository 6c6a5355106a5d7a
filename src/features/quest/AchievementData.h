#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's achievements.
class AchievementData : public Object {
  CLASS(AchievementData, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::AchievementData;
