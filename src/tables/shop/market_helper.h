#pragma once
#include "tables/shop/marketTables.h"

namespace GameData {

struct item_equipment;
struct item_shengyin;

// An entry of the catalogue from which players choose what they wish to buy: an item, a seal, or all pieces of
// equipment that differ only in their stars.
class MarketEquipData : public Object {
  CLASS(MarketEquipData, Object);
  FIELD(0, int32_t, itemId);  // of equipment: the piece with the fewest stars
  FIELD(0, int32_t, quality);
  FIELD(0, int32_t, stairs);
  FIELD(0, int32_t, level);    // that a plain item needs; else 0
  FIELD(0, int32_t, tradeId);  // of a plain item; else 0
  FIELD(0, int32_t, subType);
  FIELD(0, std::vector<int32_t>, stars);    // of equipment, ascending
  FIELD(0, std::vector<int32_t>, itemIds);  // one for each of these; else the one item
};

// The market between players. Its goods stand in classes of two levels. Whatever is unknown answers 0 or none.
class market_helper : public Object {
  CLASS(market_helper, Object);
  using Entries = Ref<List<Ref<MarketEquipData>>>;
  STATIC_FIELD(RowGroups<firstclass_sort>, _firstClassSortDict);
  STATIC_FIELD(Ref<ById<int32_t>>, _itemId2TradeIdDict);
  STATIC_FIELD(RowGroups<trade_data>, _secondClass2TradeDict);
  STATIC_FIELD(Ref<ById<Entries>>, _dataDict);

  static RowList<firstclass_sort> GetFirstClassSortByType(int32_t type);  // those of a view, in their order
  static Ref<secondclass_sort> GetSecondClass(int32_t id);
  static Ref<trade_data> GetTradeData(int32_t id);
  static int32_t GetTradeIdByItemId(int32_t itemId);  // 0: it can't be traded

  // The catalogue of a class, in its order. That of a first class is a new list and never none.
  static Entries GetList(const Ref<firstclass_sort>& firstClass);
  static Entries GetListByFirstClass(const Ref<firstclass_sort>& firstClass);
  static Entries GetListBySecondClass(const Ref<secondclass_sort>& secondClass);

  // Does it pass the filter of this type with this value? `password`: 1 its offer has one, 2 it has none.
  static bool CheckEquip(int32_t type, int32_t value, const Ref<item_equipment>& equip, int32_t password);
  static bool CheckSeal(int32_t type, int32_t value, const Ref<item_shengyin>& seal, int32_t password);
  static bool CheckItem(int32_t type, int32_t value, int32_t itemId, int32_t password);

 private:
  static Entries GetDataList(const RowList<trade_data>& list);
  static int32_t SortFisrClassFunc(const Ref<firstclass_sort>& sort1, const Ref<firstclass_sort>& sort2);
  static int32_t SortFunc(const Ref<MarketEquipData>& data1, const Ref<MarketEquipData>& data2);
};

class trade_price_helper : public Object {
  CLASS(trade_price_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<trade_price>>>, _itemId2TradeIdDict);
  static Ref<trade_price> GetTradeCfgByItemId(int32_t itemId);  // may be none
};

}  // namespace GameData
