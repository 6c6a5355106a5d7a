/*
 * Keeps the last price answer as a whole and, beside it, the latest purchase count heard for each
 * price.
 */
#include "features/dungeon/PriceData.h"

namespace Modules::Data {

DESCRIBE(PriceData)

void PriceData::take(const Ref<PbPriceList>& answer) {
  // A null answer also replaces the last one, so buyCountOf then finds nothing, while counts_
  // keeps its entries.
  pbPriceList = answer;
  if (!answer) return;
  for (const auto& price : answer->price_info) counts_.set(int32_t(price->price_id), int32_t(price->buy_count));
}

std::optional<int32_t> PriceData::buyCountOf(int32_t priceId) const {
  // Only the first entry is looked at: an answer listing prices 7 and 8 gives nothing for 8.
  const bool isAnswered =
      pbPriceList && !pbPriceList->price_info.empty() && int32_t(pbPriceList->price_info[0]->price_id) == priceId;
  return isAnswered ? std::optional(int32_t(pbPriceList->price_info[0]->buy_count)) : std::nullopt;
}

std::optional<int32_t> PriceData::knownBuyCount(int32_t priceId) const {
  const int32_t* count = counts_.tryGet(priceId);
  return count ? std::optional(*count) : std::nullopt;
}

}  // namespace Modules::Data
