#pragma once
#include "features/FeatureManager.h"
#include "kernel/Set.h"
#include "tables/shop/chargeTables.h"

namespace Modules::Data {
class ChargeData;
}
struct PbChargeInfo;
struct PbChargeMoney;
struct PbChargePackageData;

namespace Modules::Mgr {

// A product of the store of one region, as its scripts list it.
struct KoreaChargeProduct : Object {
  CLASS(KoreaChargeProduct, Object);
  FIELD(0, float, price);
  FIELD(0, std::string, itemId);
  FIELD(0, int32_t, adminItemId);
};

// Topping up. The payment is the platform's; that it has come in is told by the server alone.
class ChargeManager : public FeatureManager, public Singleton<ChargeManager> {
  CLASS(ChargeManager, FeatureManager);
  using Product = Ref<Modules::Data::ChargeData>;
  static constexpr Requests request{"charge_req"};
  CONSTANT(int32_t, NORMAL, 0);
  CONSTANT(int32_t, MALL, 1);
  CONSTANT(int32_t, LOTTERY, 2);
  CONSTANT(int32_t, None_ChargeId, -1);
  FIELD(0, uint32_t, curChargeId);  // whose payment on the web was begun last

  void RpcCall(int32_t actionId, const std::vector<Value>& args);
  void RequestChargeInfoList();
  void CheckChargeInfo();
  void RequestDrawPackage(int32_t chargeId);  // today's diamonds of a package
  void RequestChargeHotSwitchSign(const std::string& username, const std::string& suid, const std::string& timestamp);
  void OnChargeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

  // Opens the platform's payment of a product, for the player or, with an id, for a friend.
  void JumpToCharge(const Product& baseData, uint64_t friendDbid, bool forceCharge);
  void LogPayFinish(const Ref<PbChargeMoney>& chargeMoney);

  int32_t getServerId(uint64_t dbid) const;  // the two halves of a character's id
  int32_t getSortId(uint64_t dbid) const;
  std::string ConcatServerPlatform(const std::string& param) const;
  // By the receipt the server finds what was paid, and for whom.
  std::string receiptOf(const Product& product, uint64_t dbid) const;

  // How the store of an app names a product of this price; none when it doesn't sell any.
  Ref<GameData::charge_product_id> getChareProductId(float money, const std::string& packageName) const;

  // ---- For scripts, which bring the payment of some regions
  STATIC_FIELD(bool, IsChargeOpen, true);
  STATIC_FIELD(bool, IgnoreClientChargeCheck);
  FIELD(0, bool, _canCharge, true);
  FIELD(0, Ref<Set<uint64_t>>, checkedOrderIdSet, make<Set<uint64_t>>());
  FIELD(0, Ref<Set<uint64_t>>, drawNoticeOrderIdSet, make<Set<uint64_t>>());
  FIELD(0, bool, _isInitKrChargeProducts);
  FIELD(0, Ref<List<Ref<KoreaChargeProduct>>>, _koreaProductList);
  Ref<KoreaChargeProduct> GetKoreaProduct(float price) const;
  void InitKrProducts();
  void OnTest(const std::string& result);
  void OnCharge(int32_t errorCode);

 private:
  void onProducts(const Ref<PbChargeInfo>& products);
  void onPackage(const Ref<PbChargePackageData>& package);
  void onPaid(const Ref<PbChargeMoney>& payment);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChargeManager;
