/*
 * Finds lottery rows by id, by function or by the item that pays for a draw. Two static maps, item
 * to function and function to row id, are filled together in one pass over lottery_type by
 * whichever map lookup comes first. Later lookups reuse them, and a search by function ends in the
 * plain search by id.
 */
#include "tables/activity/lottery_type_helper.h"

#include "tables/rules.h"

namespace GameData {

DESCRIBE(lottery_type_helper)

void lottery_type_helper::buildIndexes() {
  if (_itemIdToFunctionId && _functionIdToLotteryTypeIdDic) return;
  // Filled as locals and stored in the fields only after the whole pass, so a throw leaves both
  // fields as they were and the next lookup starts over.
  const auto functions = make<ById<int32_t>>(), types = make<ById<int32_t>>();
  lottery_type::table.each([&](const Ref<lottery_type>& row) {
    const int32_t id = row->id(), item = row->item_id(), function = row->function_id();
    // Items and functions must each be unique: two rows for function 7 throw even when their items
    // differ.
    if (functions->entries.has(item) || types->entries.has(function))
      throw DuplicateKey("an earlier row has its item or its function");
    functions->entries.set(item, function);
    types->entries.set(function, id);
  });
  _itemIdToFunctionId = functions;
  _functionIdToLotteryTypeIdDic = types;
}

BY_ID(lottery_type_helper, GetLotteryTypeConfig, lottery_type::table.orLog(id, "lottery_type.xml不包含配置项{0}"))

Ref<lottery_type> lottery_type_helper::GetLotteryTypeConfigByFunctionId(int32_t functionId) {
  SCRIPTED_STATIC(lottery_type_helper, GetLotteryTypeConfigByFunctionId, functionId);
  buildIndexes();
  const int32_t* type = _functionIdToLotteryTypeIdDic->entries.tryGet(functionId);
  // A function without a row returns here, before GetLotteryTypeConfig could log a miss.
  return type ? GetLotteryTypeConfig(*type) : nullptr;
}
bool lottery_type_helper::IsLuckyItem(int32_t lotteryTypeId, int32_t itemId) {
  SCRIPTED_STATIC(lottery_type_helper, IsLuckyItem, lotteryTypeId, itemId);
  const auto row = GetLotteryTypeConfig(lotteryTypeId);
  return row && holds(row->lucky_item()->items, itemId);
}
bool lottery_type_helper::IsLotteryItemId(int32_t itemId) {
  SCRIPTED_STATIC(lottery_type_helper, IsLotteryItemId, itemId);
  buildIndexes();
  return _itemIdToFunctionId->entries.has(itemId);
}
int32_t lottery_type_helper::GetLotteryFunctionId(int32_t itemId) {
  SCRIPTED_STATIC(lottery_type_helper, GetLotteryFunctionId, itemId);
  buildIndexes();
  return _itemIdToFunctionId->entries.get(itemId);
}

}  // namespace GameData
