#pragma once
#include "features/activity/Activity.h"
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// An offer of one round.
class FlashSaleGood : public ActivityReward {
  CLASS(FlashSaleGood, ActivityReward);
  FIELD(0, int32_t, limitType);
  FIELD(0, int32_t, leftCount);
  FIELD(0, int32_t, totalCount);
  FIELD(0, int32_t, personalBuyCount);
  FIELD(0, int32_t, personalBuyUplimit);
};

// Sells a few goods in each of its rounds.
class FlashSaleActivity : public Activity {
  CLASS(FlashSaleActivity, Activity);
  int32_t GetCurrentRound();
  Date NextRoundStartDateTime();  // the smallest date: there is none
  Ref<List<Ref<FlashSaleGood>>> GetFlashSaleGoodsByRound(int32_t round);
};

}  // namespace Modules::Data

using Modules::Data::FlashSaleActivity;
using Modules::Data::FlashSaleGood;
