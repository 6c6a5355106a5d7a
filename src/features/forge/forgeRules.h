#pragma once
#include "items/kinds/EquipItemInfo.h"

// What the features of the forge share.

std::vector<Ref<EquipItemInfo>> wornEquipment();  // by the local player, in the order of the bag
bool ownsMaterial(int32_t itemId, int64_t count);
int32_t levelOfWornGems();  // all together
bool isStillIn(int32_t bag, const Ref<BaseItemInfo>& stack);  // until it is changed, moved or gone

// Where a total stands among the steps of a bonus, each with its attribute effect. Below the first one nothing is
// reached, and beyond the last one nothing is next.
struct BonusSteps {
  struct Step {
    int32_t total = 0, effectId = 0;
  };
  std::optional<Step> reached, next;
  static BonusSteps at(int32_t total, const ById<int32_t>& effectsByTotal);
};
