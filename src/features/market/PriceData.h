#pragma once
#include "protocol/missions.h"

namespace Modules::Data {

// How often the player has bought what gets dearer.
class PriceData : public Object {
  CLASS(PriceData, Object);
  FIELD(0, Ref<PbPriceList>, pbPriceList, make<PbPriceList>());  // the last answer
  Ref<PbPriceInfo> answered() const;                             // its first entry; may be none
  std::optional<int32_t> buyCountOf(int32_t priceId) const;      // empty when the last answer was about another price
};

}  // namespace Modules::Data

using Modules::Data::PriceData;
