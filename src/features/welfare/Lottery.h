#pragma once
#include "kernel/Type.h"
#include "tables/cells.h"

namespace Modules::Data {

// One lottery.
class Lottery : public Object {
  CLASS(Lottery, Object);
  FIELD(0, int32_t, lotteryId);
  FIELD(0, int32_t, functionId);
  FIELD(0, uint32_t, luckyValue);
  FIELD(0, int32_t, maxLuckyValue);
  FIELD(0, int32_t, maxCount);
  FIELD(0, int32_t, costItemId);
  FIELD(0, int32_t, runCount);
  FIELD(0, int32_t, freeTime);                     // the server's second of the next free draw; 0 for none
  FIELD(0, Ref<IntIntDictionary>, timeToCostDic);  // the keys that so many draws cost
};

}  // namespace Modules::Data

using Modules::Data::Lottery;
