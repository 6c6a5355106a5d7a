/*
 * Keeps a product's offer beside the state the server last told of it; an update replaces that
 * state whole, and having package data makes it a package.
 */
#include "features/topUp/ChargeData.h"

#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(ChargeData)

void ChargeData::UpdateChargePackageData(const Ref<PbChargePackageData>& packageData) {
  SCRIPTED(UpdateChargePackageData, packageData);
  PackageData = packageData;
}

void ChargeData::Update(const Ref<PbChargeNormalData>& normalData) {
  SCRIPTED(Update, normalData);
  NormalData = normalData;
}

bool ChargeData::IsPackage() const {
  SCRIPTED(IsPackage);
  return bool(PackageData);
}

}  // namespace Modules::Data
