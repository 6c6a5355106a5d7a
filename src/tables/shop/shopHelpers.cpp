/*
 * Looks up price lists and flash sale rows by id, and turns a purchase number into a price or an
 * item of the list's currency. GetPrice and GetPriceItemData share nextPriceOf, where a price
 * holds until the next one begins; GetCost and GetCostByRange take only exact numbers.
 */
#include "tables/shop/shopHelpers.h"

#include "items/itemCreators.h"
#include "kernel/format.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(price_list_helper, flash_sell_helper)

BY_ID(flash_sell_helper, GetConfig, flash_sell::table.orLog(id, "flash_sell.xml不包含{0}的配置项"))
BY_ID(price_list_helper, GetConfig, price_list::table.orThrow(id, "配置表 price_list.xml 未包含项 {0}"))

// A purchase below the first number pays the first price.
static int32_t nextPriceOf(const price_list& row, int32_t bought) {
  std::optional<int32_t> next;
  // The last match in list order wins, so numbers must ascend. With 1:10 and 5:20, three bought
  // means purchase 4 and price 10; four bought gives 20. The 64-bit sum keeps the largest count
  // from overflowing.
  for (const auto& [number, price] : *row.price_list_())
    if (!next || number <= int64_t(bought) + 1) next = price;
  if (!next) throw Error(fmt("the price list {0} is empty", row.id()));
  return *next;
}
static Ref<BaseItemData> currencyOf(const price_list& row, int64_t amount) {
  const auto currency = ItemDataCreator::Create(row.currency_type());
  currency->StackCount(amount);
  return currency;
}

int32_t price_list_helper::GetPrice(int32_t id, int32_t hasBuyCount) {
  SCRIPTED_STATIC(price_list_helper, GetPrice, id, hasBuyCount);
  return nextPriceOf(*price_list::table.orThrow(id, "次数定价表中不包含ID为:{0}的项"), hasBuyCount);
}
Ref<BaseItemData> price_list_helper::GetPriceItemData(int32_t id, int32_t hasBuyCount) {
  SCRIPTED_STATIC(price_list_helper, GetPriceItemData, id, hasBuyCount);
  const auto row = GetConfig(id);
  const int32_t price = nextPriceOf(*row, hasBuyCount);
  return price != 0 ? currencyOf(*row, price) : nullptr;
}

Ref<BaseItemData> price_list_helper::GetCost(int32_t id, int32_t num) {
  SCRIPTED_STATIC(price_list_helper, GetCost, id, num);
  const auto row = GetConfig(id);
  const int32_t price = row->price_list_()->TryGetValue(num);
  return price != 0 ? currencyOf(*row, price) : nullptr;
}
Ref<BaseItemData> price_list_helper::GetCostByRange(int32_t id, int32_t min, int32_t max) {
  SCRIPTED_STATIC(price_list_helper, GetCostByRange, id, min, max);
  const auto row = GetConfig(id);
  std::vector<int32_t> numbers;  // the range may be huge, the list never is
  // A number listed twice is kept once, since GetCost finds its price by number and would be added
  // twice.
  for (int32_t number : row->price_list_()->keys)
    if (min <= number && number <= max) addOnce(numbers, number);
  int64_t sum = 0;
  // Free numbers yield no item and add nothing; an empty range gives an item with count 0.
  for (int32_t number : numbers)
    if (const auto cost = GetCost(id, number)) sum += cost->StackCount();
  return currencyOf(*row, sum);
}

}  // namespace GameData
