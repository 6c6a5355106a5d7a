#pragma once
#include "kernel/Type.h"
#include "protocol/charge.h"

namespace Modules::Data {

// One top-up that is on offer.
class ChargeData : public Object {
  CLASS(ChargeData, Object);
  FIELD(0, Ref<PbChargePackageData>, PackageData);  // none when it is no package
  bool IsPackage() const;
};

}  // namespace Modules::Data

using Modules::Data::ChargeData;
