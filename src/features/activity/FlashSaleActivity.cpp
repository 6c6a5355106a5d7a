/*
 * Puts each question about the rounds to SCRIPTED first; the C++ answers are round 0, no goods and
 * the smallest date.
 */
#include "features/activity/FlashSaleActivity.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(FlashSaleActivity, FlashSaleGood)

int32_t FlashSaleActivity::GetCurrentRound() {
  SCRIPTED(GetCurrentRound);
  NOT_YET();
  return 0;
}

Ref<List<Ref<FlashSaleGood>>> FlashSaleActivity::GetFlashSaleGoodsByRound(int32_t round) {
  SCRIPTED(GetFlashSaleGoodsByRound, round);
  NOT_YET();
  // An empty list and not null, since HasGoodSelling walks it unchecked.
  return make<List<Ref<FlashSaleGood>>>();
}

Date FlashSaleActivity::NextRoundStartDateTime() {
  SCRIPTED(NextRoundStartDateTime);
  NOT_YET();
  return Date::smallest();
}

}  // namespace Modules::Data
