/*
 * Tells a package from a plain top-up by whether PackageData is set.
 */
#include "features/market/ChargeData.h"

#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(ChargeData)

bool ChargeData::IsPackage() const {
  SCRIPTED(IsPackage);
  return bool(PackageData);
}

}  // namespace Modules::Data
