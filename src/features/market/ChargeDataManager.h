#pragma once
#include "features/market/ChargeData.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The top-ups that are on offer.
class ChargeDataManager : public Object {
  CLASS(ChargeDataManager, Object);
  FIELD(0, std::vector<Ref<ChargeData>>, ChargeDataSortAndValidList);
  bool CheckChargeOpen(bool isTip);  // may he top up? With `isTip` he is told why not.
};

}  // namespace Modules::Data

using Modules::Data::ChargeDataManager;
