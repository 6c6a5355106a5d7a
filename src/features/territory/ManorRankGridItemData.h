#pragma once
#include "kernel/Type.h"

// What one cell shows in the rewards of the territories' ranks. CopyData keeps the spare ones.
class ManorRankGridItemData : public Object {
  CLASS(ManorRankGridItemData, Object);
  FIELD(0, int32_t, itemId);
  FIELD(0, int32_t, count);
  void Reset(int32_t item_id, int32_t count);
};
