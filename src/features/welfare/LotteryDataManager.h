#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The lotteries.
class LotteryDataManager : public Object {
  CLASS(LotteryDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::LotteryDataManager;
