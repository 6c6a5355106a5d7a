#pragma once
#include "tables/shop/shopTables.h"

class BaseItemData;

namespace GameData {

// Prices that depend on the number of the purchase. An unknown list throws. An item as the answer is a new one of the
// currency, with the price as its count; it is none where the price is 0.
class price_list_helper : public Object {
  CLASS(price_list_helper, Object);
  static Ref<price_list> GetConfig(int32_t id);
  // Of the next purchase: each price holds from its number on. An empty list throws.
  static int32_t GetPrice(int32_t id, int32_t hasBuyCount);
  static Ref<BaseItemData> GetPriceItemData(int32_t id, int32_t hasBuyCount);
  // Only what is written for these very numbers. The sum is never none.
  static Ref<BaseItemData> GetCost(int32_t id, int32_t num);
  static Ref<BaseItemData> GetCostByRange(int32_t id, int32_t min, int32_t max);
};

class flash_sell_helper : public Object {
  CLASS(flash_sell_helper, Object);
  static Ref<flash_sell> GetConfig(int32_t flashSellId);  // logged when it is none
};

}  // namespace GameData
