/*
 * Finds the goods of the mall for an item and works out their price. The lookups by item take one
 * of two paths: GetItemPriceByItemId scans the table for the first goods with a price, while the
 * BySequence methods and GetMallDataByItemId go through goodsOf, which keeps a list per item in
 * dic with the preferred tabs in front.
 */
#include "tables/shop/mall_helper.h"

#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(mall_helper)

BY_ID(mall_helper, GetConfig, market_data::table.orLog(id, "market_data.xml不包含id = {0}的配置项"))
BY_ID(mall_helper, GetItemNameByChargeID, "未实现该方法:GetItemNameByChargeID")

int32_t mall_helper::GetClientVersion() {
  SCRIPTED_STATIC(mall_helper, GetClientVersion);
  // The version is taken from the first row alone; an empty table counts as version 1.
  const auto first = market_data::table.first([](const auto&) { return true; });
  return first ? first->market_version() : 1;
}

static mall_helper::Price priceOfGoods(const Ref<market_data>& goods) {
  const auto price = make<ById<int64_t>>();
  if (!goods) return price;
  // The reduced price wins as soon as it has an entry, and only the first pair of the chosen cell
  // is used. With onsale_price {3: 80} and price {3: 100} the result is {3: 80}.
  const IntIntDictionary& cell = goods->onsale_price()->Count() > 0 ? *goods->onsale_price() : *goods->price();
  if (cell.Count() == 0) return price;
  const auto [currency, amount] = *cell.begin();
  price->entries.set(currency, amount);
  return price;
}
static bool hasPrice(const Ref<market_data>& goods) { return priceOfGoods(goods)->size() > 0; }

BY_ID(mall_helper, GetItemPriceByMarketDataId, priceOfGoods(market_data::table[id]))

mall_helper::Price mall_helper::GetItemPriceByItemId(int32_t itemId) {
  SCRIPTED_STATIC(mall_helper, GetItemPriceByItemId, itemId);
  return priceOfGoods(
      market_data::table.first([&](const auto& row) { return row->item_id() == itemId && hasPrice(row); }));
}

// The first goods of each preferred tab, then the others in the order of the table.
static RowList<market_data> findGoodsOf(int32_t item) {
  std::vector<Ref<market_data>> goods;
  market_data::table.each([&](const Ref<market_data>& row) {
    if (row->item_id() == item) goods.push_back(row);
  });
  if (goods.empty()) return nullptr;
  const auto tabs = global_params_helper::GetMarketTypePriority();
  // Going backwards puts the first tab in front at the end, and each rotation keeps the order of
  // the rest. Tabs {2, 5} and goods of types 1, 5, 2, 5 give 5, 1, 2, 5 and then 2, 5, 1, 5.
  for (size_t i = tabs->size(); i-- > 0;) {
    const auto found = std::ranges::find_if(goods, [&](const auto& row) { return row->type() == (*tabs)[i]; });
    if (found != goods.end()) std::rotate(goods.begin(), found, found + 1);
  }
  return make<List<Ref<market_data>>>(goods);
}
static RowList<market_data> goodsOf(int32_t item) {
  const auto known = kept(mall_helper::dic).entries.get(item);
  // After a renewal of the table they would name the old prices.
  if (known && (*known)[0] != market_data::table[(*known)[0]->id()]) mall_helper::dic->entries.remove(item);
  return kept(mall_helper::dic, item, [&] { return findGoodsOf(item); });
}
static Ref<market_data> preferredGoodsOf(int32_t item) {
  const auto goods = goodsOf(item);
  return goods ? (*goods)[0] : nullptr;
}

BY_ID(mall_helper, GetMallDataByItemId, goodsOf(id))
BY_ID(mall_helper, GetItemPriceByItemIdBySequence, priceOfGoods(preferredGoodsOf(id)))
BY_ROW(mall_helper, GetMarketDataByItemIdBySequence, preferredGoodsOf, hasPrice(row) ? row->id() : 0, 0)

}  // namespace GameData
