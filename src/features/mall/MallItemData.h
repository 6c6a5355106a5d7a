#pragma once
#include "items/BaseItemInfo.h"
#include "tables/shop/marketTables.h"

// The types of offers: rows of `market_type`.
CONSTANTS(MarketType, LimitedBuyWeeklyMall = 1, DiamondMall = 2, BindDiamondMall = 3, HonorMall = 4, ManorMall = 8,
          MysteryMall = 10, CrossManorMall = 11, ExchangeMall = 12, BlackMarketMall = 18, SeasonCrossBuyBackMall = 20,
          BattleSoulMall = 21, SeasonMunitionsMall = 22);

// An offer of the mall. It looks like the item that it sells, but its Id is its own, that of its row in `market_data`.
class MallItemData : public BaseItemData {
  CLASS(MallItemData, BaseItemData);
  explicit MallItemData(int32_t id) : BaseItemData(id) {}
  void made() override;
  bool isOf(const GameData::market_data& row) const { return _mallConfig == &row; }  // false once the table was renewed
  FIELD(0, double, Discount);        // the reduced price by the normal one, to one decimal; 0: nothing is reduced
  FIELD(0, double, WannaBuyNum, 1);  // what the player has chosen
  FIELD(0, int32_t, BoughtNum);      // as the server counts

  int32_t MallType() const;
  int32_t MallSubType() const;
  int32_t Version() const;
  int32_t ItemID() const;
  Ref<IntIntDictionary> Condition() const;
  int32_t Order() const;
  int32_t StockNum() const;  // how many he may buy; 0: any number
  int32_t left() const { return StockNum() - BoughtNum; }
  Ref<List<int32_t>> OpenLevelRange() const;
  Ref<List<int32_t>> LevelRangeCanBuy() const;
  bool IsShowMaxBtn() const;
  int32_t QualityIconId() const;
  int64_t SingleBuyMaxNum() const;

  // By currency: what he pays, the normal price, and the reduced one, which may be empty.
  ItemPrice BuyPrice() const override;
  ItemPrice OriginalPrice() const;
  ItemPrice DiscountPrice() const;

  std::string Name() const override;
  int32_t Type() const override;
  int32_t SubType() const override;
  int32_t Icon() const override;
  int32_t Quality() const override;
  int32_t StarLevel() const override;
  std::string Description() const override;
  std::string GetDesc(int32_t field) const override;
  std::string Story() const override;
  std::string Channel() const override;
  ItemPrice SellPrice() const override;
  Ref<IntIntDictionary> UseLimit() const override;
  Ref<IntIntDictionary> UseEffect() const override;
  int64_t StackCount() const override;
  void StackCount(int64_t count) override;
  int64_t MaxStackCount() const override;
  int32_t UsageLevelRequired() const override;
  int32_t UsageVipLevelRequired() const override;
  bool CanBeUsed() const override;
  bool IsBind() const override;
  bool IsForbid() const override;

 private:
  const GameData::market_data& row() const;
  BaseItemData& kind() const;  // of the item sold
  mutable Ref<GameData::market_data> _mallConfig;
  mutable Ref<BaseItemData> _itemConfig;
  ItemPrice _buyPrice = make<ById<int64_t>>(), _originalPrice = make<ById<int64_t>>(),
            _discountPrice = make<ById<int64_t>>();
};

// The stack that the tooltip shows for an offer.
class MallDataInfo : public BaseItemInfo {
  CLASS(MallDataInfo, BaseItemInfo);
  explicit MallDataInfo(int32_t mallId);
  FIELD(0, int32_t, MallId);
  Ref<BaseItemInfo> GetItemInfo() override;
  Ref<BaseItemData> CreateItemData() override;
  std::string GetDesc(int32_t field) const override;

 private:
  Ref<BaseItemInfo> _baseItemInfo;
};

// When the player opened which part of the mall, as it is stored: a type opened in a season is negative.
class MallCacheData : public Object {
  CLASS(MallCacheData, Object);
  FIELD(0, std::vector<int32_t>, mallType);
  FIELD(0, std::vector<std::string>, cacheTime);  // in the server's seconds, at the same place
};
