#pragma once
#include "features/mall/MallItemData.h"
#include "net/Listeners.h"

struct PbMarketBuyCount;
struct PbMarketBuysInfo;

namespace Modules::Data {

// What the mall offers this player now, and what he has bought of it. An offer that he is too low for, or whose season
// is over, isn't listed.
class MallDataManager : public Object {
  CLASS(MallDataManager, Object);
  using Goods = Ref<MallItemData>;
  using GoodsList = Ref<List<Goods>>;
  void made() override;

  FIELD(0, Ref<ById<Ref<GameData::market_type>>>, MallTypeDict, make<ById<Ref<GameData::market_type>>>());
  // By mall type and sub type, in the order in which they are shown.
  FIELD(0, Ref<ById<Ref<ById<GoodsList>>>>, MallTypeDataDict, make<ById<Ref<ById<GoodsList>>>>());
  FIELD(0, Ref<ById<Goods>>, MallDataDict, make<ById<Goods>>());             // the same by their ids
  FIELD(0, GoodsList, NeedShowMysteryMallList, make<List<Goods>>());         // what he can buy of the mystery shop
  FIELD(0, Ref<Groups<int32_t>>, MallSubTypeDict, make<Groups<int32_t>>());  // the sub types of each mall type
  FIELD(0, bool, EnterMysteryMall);                                          // for the scripts
  FIELD(0, bool, isSeasonUpdateMallDataState);                               // were they listed in a season?
  FIELD(0, Ref<List<int32_t>>, mallHadSawBefore, make<List<int32_t>>());     // of the mystery shop
  FIELD(0, bool, IsShowMysteryMallNotice);                                   // it has something that he hasn't seen
  STATIC_FIELD(Ref<ById<Goods>>, MallItemDataPool);                          // all offers, for the whole run

  void UpdateMallData(bool isUpdateOldData);  // lists anew, for his present level and season
  void UpdateMallDataInfo(const Ref<PbMarketBuysInfo>& buyInfo);
  void UpdateMallDataBuyInfo(const Ref<PbMarketBuyCount>& buyInfo);
  Goods GetMallDataByItemId(int32_t itemId) const;             // none when it isn't listed
  GoodsList goodsOf(int32_t mallType, int32_t subType) const;  // may be none
  bool CheckMarketType(const Ref<GameData::market_type>& row) const;
  bool CheckMarketData(const Ref<GameData::market_data>& row) const;

  // The red dot of a mall type: something is free, or he has money for it and hasn't looked since the last reset.
  bool CheckMallNotice(int32_t type);
  static void checkDots();  // of all types that have one
  void SetMallPanelOpened(int32_t mallType);

  bool CheckMysteryMallBtn();  // lists the mystery shop anew; is there anything?
  bool CanBuyMysteryItem(const Goods& goods) const;

 private:
  bool dropEnded();
  void tellOfNewPrices();
  void onLevel();
  Goods pooled(const GameData::market_data& row) const;
  bool isOffered(const GameData::market_data& row) const;
  bool fitsWorldLevel(const GameData::market_data& row) const;
  void list(const Goods& goods);
  void remove(int32_t mallId);
  bool hasFreeGoods(int32_t type) const;
  int64_t GetMoney(int32_t menoyType) const;
  Listeners whileInWorld_;
  bool isTelling_ = false;
};

}  // namespace Modules::Data

using Modules::Data::MallDataManager;
