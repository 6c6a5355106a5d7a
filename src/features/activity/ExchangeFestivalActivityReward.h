#pragma once
#include "kernel/List.h"

// What a festival gives in exchange for an item.
class ExchangeFestivalActivityReward : public Object {
  CLASS(ExchangeFestivalActivityReward, Object);
  FIELD(0, int32_t, ActivityId);
  FIELD(0, int32_t, ExchangeConfigId);
  FIELD(0, int32_t, costItemId);
  FIELD(0, int32_t, costItemCount);
  FIELD(0, int32_t, exchangeCount, 1);
};
