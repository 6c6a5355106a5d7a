#pragma once
#include "protocol/charge.h"

namespace Modules::Data {

// One product that is sold for real money. A package hands out bound diamonds every day.
class ChargeData : public Object {
  CLASS(ChargeData, Object);
  explicit ChargeData(const Ref<PbChargeCfg>& config = make<PbChargeCfg>()) : Config(config) {}
  FIELD(0, Ref<PbChargeCfg>, Config);
  FIELD(0, Ref<PbChargePackageData>, PackageData);  // none when it is no package
  static constexpr uint32_t kNotOwned = 1, kShareWaits = 2;  // its states
  FIELD(0, Ref<PbChargeNormalData>, NormalData);    // none until the server tells it
  void UpdateChargePackageData(const Ref<PbChargePackageData>& packageData);
  void Update(const Ref<PbChargeNormalData>& normalData);
  bool IsPackage() const;
};

}  // namespace Modules::Data

using Modules::Data::ChargeData;
