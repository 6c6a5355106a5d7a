#pragma once
#include "features/welfare/Lottery.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The lotteries.
class LotteryDataManager : public Object {
  CLASS(LotteryDataManager, Object);
  using ByType = Map<int32_t, Ref<Lottery>>;
  FIELD(0, Ref<ByType>, LotteryDic, make<ByType>());
  FIELD(0, int32_t, LookedLotteryFunctionId);  // the one that its panel showed last; 0: none
  Ref<Lottery> GetLotteryDataByFunctionId(int32_t functionId);  // may be none
  FIELD(0, int32_t, LottryRunButtonLastIndex);  // the button of the last draw
  FIELD(0, bool, LottryRunButtonLastFree);
};

}  // namespace Modules::Data

using Modules::Data::LotteryDataManager;
