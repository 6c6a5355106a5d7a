#pragma once
#include "features/topUp/ChargeData.h"
#include "kernel/List.h"

namespace Modules::Data {

// The products that the server offers, and which of them this player may see on this device.
class ChargeDataManager : public Object {
  CLASS(ChargeDataManager, Object);
  using Product = Ref<ChargeData>;
  void Fill(const Ref<PbChargeInfo>& chargeInfo);
  void UpdatePackage(const Ref<PbChargePackageData>& packageData);
  Ref<List<Product>> ChargeDataSortAndValidList();  // as they are shown; the same list until the next Fill
  Product GetChargeDataByMoney(int32_t money);      // by its whole price; none also before the list was asked for
  bool CheckChargeOpen(bool isTip) const;           // is topping up open to him?
  bool FindValid(const Product& data) const;
  int32_t SortFunc(const Product& first, const Product& second) const;

  // What the scripts of English builds say of a product; -1 when they say nothing.
  int32_t GetChargeLanguageNameId(int32_t id) const;
  std::string GetChargeLanguageMoney(int32_t id) const;

 private:
  OrderedMap<uint32_t, Product> _chargeDataDic;
  Ref<List<Product>> _chargeDataSortAndValidList;  // none: to be made
  OrderedMap<int32_t, Product> _moneyChargeDataDict;
};

}  // namespace Modules::Data

using Modules::Data::ChargeDataManager;
