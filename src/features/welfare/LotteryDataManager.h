#pragma once
#include "features/welfare/Lottery.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The lotteries.
class LotteryDataManager : public Object {
  CLASS(LotteryDataManager, Object);
  Ref<Lottery> GetLotteryDataByFunctionId(int32_t functionId);  // may be none
};

}  // namespace Modules::Data

using Modules::Data::LotteryDataManager;
