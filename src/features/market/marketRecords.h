#pragma once
#include "items/BaseItemInfo.h"
#include "tables/cells.h"

// Goods of the mall.
class MallItemData : public Object {
  CLASS(MallItemData, Object);
  FIELD(0, int32_t, Id);
  FIELD(0, int32_t, Version);
  FIELD(0, int32_t, ItemID);
  FIELD(0, int32_t, MallType);
  FIELD(0, Ref<IntIntDictionary>, Condition);
  FIELD(0, Ref<IntIntDictionary>, BuyPrice);
  FIELD(0, int32_t, StockNum);  // 0: no limit
  FIELD(0, int32_t, BoughtNum);
  FIELD(0, int32_t, SingleBuyMaxNum);
  FIELD(0, bool, IsShowMaxBtn);
  FIELD(0, double, WannaBuyNum, 1);
};

// The stack that the tooltip shows for goods.
class MallDataInfo : public BaseItemInfo {
  CLASS(MallDataInfo, BaseItemInfo);
  FIELD(0, int32_t, MallId);
};

// What the panel that asks for a trade password is opened with.
class MarketPasswordData : public Object {
  CLASS(MarketPasswordData, Object);
  using Action = Callback<void(std::string)>;
  FIELD(0, std::string, content);
  FIELD(0, Action, action);
};
