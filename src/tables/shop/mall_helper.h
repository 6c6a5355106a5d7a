#pragma once
#include "kernel/Callback.h"
#include "tables/shop/marketTables.h"

namespace GameData {

// The goods of the mall. An item may be sold in several tabs; a global parameter says which of them is preferred.
class mall_helper : public Object {
  CLASS(mall_helper, Object);
  using Price = Ref<ById<int64_t>>;  // one currency and its amount, the reduced one if there is one; else empty
  STATIC_FIELD(RowGroups<market_data>, dic);

  static Ref<market_data> GetConfig(int32_t id);  // logged when it is none
  static int32_t GetClientVersion();
  static std::string GetItemNameByChargeID(int32_t chargeId);  // for the scripts to answer

  static Price GetItemPriceByMarketDataId(int32_t market_data_id);
  static Price GetItemPriceByItemId(int32_t itemId);  // of its first goods that have one
  static RowList<market_data> GetMallDataByItemId(
      int32_t itemId);                                             // the preferred goods first; none when it isn't sold
  static Price GetItemPriceByItemIdBySequence(int32_t itemId);     // of the preferred goods
  static int32_t GetMarketDataByItemIdBySequence(int32_t itemId);  // their id; 0 when they have no price

  // Asks before diamonds are spent, unless the player has silenced the question for today.
  static void CheckCostDiamondBox(const Callback<void()>& confirmCallback);
};

}  // namespace GameData
