#pragma once
#include "features/FeatureManager.h"

struct PbBuyDone;
struct PbSaleOff;
struct PbTradeBuyInfo;
struct PbTradeQueryInfo;
struct PbTradeWishInfo;
struct PbWishBuyDone;
struct PbWishOff;

namespace Modules::Mgr {

// Trade between players: one puts an item on sale, perhaps behind a password, or asks for one. The answers go into
// MarketData, which tells the views. Wrong passwords are counted on the device, so that a restart doesn't help.
class MarketManager : public FeatureManager, public Singleton<MarketManager> {
  CLASS(MarketManager, FeatureManager);
  SENDER(RPCCall, "trade_action_req");
  STATIC_FIELD(bool, hadQueryMyOnSale);  // by the tooltip, for this character
  int32_t MarketPasswordErrorNum() const;
  void MarketPasswordErrorNum(int32_t count);
  uint32_t LastTimeMarketPasswordError() const;
  void LastTimeMarketPasswordError(uint32_t second);

  // ---- Selling and buying
  void PutOnSale(int32_t gridPos, int32_t itemID, int32_t count, int32_t totalPrice, const std::string& password);
  void OutOfStock(uint32_t saleId);
  void MarketBuy(uint32_t saleId, const std::string& password);
  void IWantToBuy(int32_t itemId, int32_t count, int32_t totalPrice);  // after the questions below
  void RemoveIWantToBuy(uint32_t wantToBuyId);
  void SellOthersWantToBuy(uint32_t wantToBuyId);

  // ---- Looking; page 0 is the first one
  void MarketSearch(int32_t type, const std::string& searchContent, uint32_t page, int32_t sortType);
  void QueryFirstClassInfo(int32_t firstClassId);
  void QuerySecondClassInfo(int32_t firstClassId, int32_t secondClassId, uint32_t page, int32_t sortType);
  void QueryMyOnSale();
  void QueryMyHistory();
  void QueryAllWantToBuy(uint32_t page, int32_t sortType);
  void QueryMyWantToBuy();

  // Each asks whether the market's vouchers shall pay, unless the slot `localName` says "not again today", and goes on
  // with `callBack`. The first asks only a player who lacks money.
  void IsShowMarketMessageBox(int32_t price, int32_t localName, const Callback<void()>& callBack);
  void IsShowMarketMessageBox2(int32_t price, int32_t localName, const Callback<void()>& callBack);
  static void offerTopUp(const std::string& voucher);  // he has too few of these

  static std::string nameOfCurrency(int32_t itemId);

  void OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  void OnSaleSuccess(const Ref<PbTradeBuyInfo>& listing);
  void OffSaleSuccess(const Ref<PbSaleOff>& listing);
  void OnBuySuccess(const Ref<PbBuyDone>& listing);
  void OnWishSuccess(const Ref<PbTradeWishInfo>& order);
  void OnDelWishSuccess(const Ref<PbWishOff>& order);
  void OnSellWishSuccess(const Ref<PbWishBuyDone>& order);
  void onList(const Ref<PbTradeQueryInfo>& list);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MarketManager;
