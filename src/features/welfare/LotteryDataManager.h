#pragma once
#include "features/welfare/Lottery.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The lotteries.
class LotteryDataManager : public Object {
  CLASS(LotteryDataManager, Object);
  Ref<Lottery> GetLotteryDataByFunctionId(int32_t functionId);  // may be none
  FIELD(0, int32_t, LottryRunButtonLastIndex);  // the button of the last draw
  FIELD(0, bool, LottryRunButtonLastFree);
};

}  // namespace Modules::Data

using Modules::Data::LotteryDataManager;
