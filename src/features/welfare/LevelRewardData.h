#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The rewards for reaching levels.
class LevelRewardData : public Object {
  CLASS(LevelRewardData, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::LevelRewardData;
