#pragma once
#include "items/BaseItemInfo.h"

// What the use of an item gave, and the stack of which one more may be used.
class ItemGainUseContinueDataWrapper : public Object {
  CLASS(ItemGainUseContinueDataWrapper, Object);
  FIELD(0, Ref<BaseItemInfo>, itemUseData);
  FIELD(0, std::vector<Ref<BaseItemInfo>>, rewardList);
};
