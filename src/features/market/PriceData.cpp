/*
 * Reads the first entry of the last price answer and gives its buy count only if the price id
 * matches.
 */
#include "features/market/PriceData.h"

namespace Modules::Data {

DESCRIBE(PriceData)

Ref<PbPriceInfo> PriceData::answered() const {
  return pbPriceList && !pbPriceList->price_info.empty() ? pbPriceList->price_info[0] : nullptr;
}

std::optional<int32_t> PriceData::buyCountOf(int32_t priceId) const {
  const auto price = answered();
  if (!price || int32_t(price->price_id) != priceId) return {};
  return int32_t(price->buy_count);
}

}  // namespace Modules::Data
