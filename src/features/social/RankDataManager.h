#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The rankings as they were last sent.
class RankDataManager : public Object {
  CLASS(RankDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::RankDataManager;
