#pragma once
#include "protocol/missions.h"

namespace Modules::Data {

// How often the player has bought what gets dearer.
class PriceData : public Object {
  CLASS(PriceData, Object);
  FIELD(0, Ref<PbPriceList>, pbPriceList, make<PbPriceList>());  // the last answer
  void take(const Ref<PbPriceList>& answer);
  std::optional<int32_t> buyCountOf(int32_t priceId) const;     // empty when the last answer was about another price
  std::optional<int32_t> knownBuyCount(int32_t priceId) const;  // empty before the first answer about it

 private:
  OrderedMap<int32_t, int32_t> counts_;  // by price
};

}  // namespace Modules::Data

using Modules::Data::PriceData;
