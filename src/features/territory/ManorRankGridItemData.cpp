/*
 * Refills one reward cell in place, so that a spare one can be used again.
 */
#include "features/territory/ManorRankGridItemData.h"

#include "kernel/Method.h"

DESCRIBE(ManorRankGridItemData)

void ManorRankGridItemData::Reset(int32_t item_id, int32_t count) {
  SCRIPTED(Reset, item_id, count);
  itemId = item_id;
  this->count = count;
}
