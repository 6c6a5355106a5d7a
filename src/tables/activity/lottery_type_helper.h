#pragma once
#include "tables/activity/lotteryTables.h"

namespace GameData {

// The treasure hunts. Each has a function of its own, and an item of its own that pays for its draws.
class lottery_type_helper : public Object {
  CLASS(lottery_type_helper, Object);
  STATIC_FIELD(Ref<ById<int32_t>>, _functionIdToLotteryTypeIdDic);
  STATIC_FIELD(Ref<ById<int32_t>>, _itemIdToFunctionId);

  static Ref<lottery_type> GetLotteryTypeConfig(int32_t lotteryTypeId);           // logged when it is none
  static Ref<lottery_type> GetLotteryTypeConfigByFunctionId(int32_t functionId);  // may be none
  static bool IsLuckyItem(int32_t lotteryTypeId, int32_t itemId);
  static bool IsLotteryItemId(int32_t itemId);
  static int32_t GetLotteryFunctionId(int32_t itemId);  // 0 for other items

 private:
  static void buildIndexes();
};

}  // namespace GameData
