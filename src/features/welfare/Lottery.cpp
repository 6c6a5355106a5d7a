/*
 * Holds one lottery: its fixed terms from the table and the player's standing from the server.
 * UpdateServerData fills in the standing and sets isKnown_, on which UpdateLuckyValue and the
 * lucky bonus depend. The remaining methods work out from both whether a free draw is due, which
 * bonus applies, and how many keys are missing and what one costs.
 */
#include "features/welfare/Lottery.h"

#include "core/Global.h"
#include "features/functions/Function.h"
#include "items/itemCreators.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"

namespace Modules::Data {

DESCRIBE(Lottery)

Lottery::Lottery(const GameData::lottery_type& row)
    : lotteryId(row.id()),
      functionId(row.function_id()),
      bgIconId(row.bg()),
      maxCount(row.max_time()),
      costItemId(row.item_id()),
      timeToCostDic(row.item_num()),
      rewardId(row.reward()),
      luckyReward(row.lucky_reward()),
      maxLuckyValue(row.lucky_point()),
      marketType(row.market_type()),
      changelingId(row.magic_pool_open()) {
  // Only the first pair is taken, the key as the item and the value as its count. Without a score
  // both fields keep their defaults.
  if (const auto gift = row.score(); gift && gift->Count() > 0) std::tie(giveItemId, giveItemCount) = *gift->begin();
  if (const auto great = row.magic_pool_item(); great && great->Count() > 0) greatRewardId_ = great->values[0];
}

void Lottery::UpdateServerData(const Ref<PbLotteryInfo>& serverData) {
  SCRIPTED(UpdateServerData, serverData);
  isKnown_ = true;
  runCount = int32_t(serverData->run_count);
  luckyValue = serverData->lucky_value;
  luckyBurnTime = int32_t(serverData->burn_time);
  const int64_t wait = serverData->free_time;
  // The server sends a wait in seconds, which is turned into a point in time: at 1000 with a wait
  // of 60, freeTime is 1060. Zero and negative values are kept as they are.
  freeTime = int32_t(wait > 0 ? Global::serverTimeStampSecond() + wait : wait);
  CheckNotice();
}

void Lottery::UpdateLuckyValue(const Ref<PbLuckyNotify>& luckyNotify) {
  SCRIPTED(UpdateLuckyValue, luckyNotify);
  // Ignored until the full data has come.
  if (isKnown_) luckyValue = luckyNotify->lucky_value;
}

void Lottery::CheckNotice() const {
  SCRIPTED(CheckNotice);
  GameData::Function::CheckNotice(functionId);
}

// 0 means no free draw. For freeTime 1060 it is due from 1061 on, and a negative value is due at
// once.
bool Lottery::isFreeDrawDue() const { return freeTime != 0 && int64_t(freeTime) < Global::serverTimeStampSecond(); }

bool Lottery::hasLuckyBonus() const {
  // The first key is taken as the lowest threshold, so the table has to list them in rising order.
  return isKnown_ && luckyReward && luckyReward->Count() > 0 && int64_t(luckyValue) >= luckyReward->keys[0];
}

// The last threshold that is reached, in the order of the table.
int32_t Lottery::GetLastReward() const {
  SCRIPTED(GetLastReward);
  int32_t reward = 0;
  if (luckyReward)
    for (const auto& [threshold, numbers] : *luckyReward)
      if (luckyValue >= int64_t(threshold)) reward = elementOr(numbers, 1);
  return reward;
}

int32_t Lottery::additionProbability() const {
  GETTER(additionProbability);
  return hasLuckyBonus() ? GetLastReward() : 0;
}

ItemStacks Lottery::greateRewardList() const {
  GETTER(greateRewardList);
  // Without a great reward the list is empty, not null, so callers can loop over it.
  return greatRewardId_ == 0 ? make<List<Ref<BaseItemInfo>>>() : GameData::item_reward_helper::ofPlayer(greatRewardId_);
}

int64_t Lottery::missingKeys(int32_t draws) const {
  const int64_t needed = timeToCostDic ? timeToCostDic->TryGetValue(draws) : 0;
  // Zero or less means that there are enough: 10 needed with 4 held gives 6, with 12 held it gives
  // -2.
  return needed - itemRules::heldByPlayer(costItemId);
}

std::optional<Lottery::Price> Lottery::keyPrice() const {
  // The item is made with a count of 0, just to read its price. No item or no price gives an empty
  // result, and of several currencies the first is used.
  const auto key = ItemInfoCreator::CreateItemInfo(costItemId, 0);
  const auto price = key ? key->BuyPrice() : nullptr;
  if (!price || price->size() == 0) return {};
  const auto& [currency, amount] = *price->begin();
  return Price{currency, amount};
}

}  // namespace Modules::Data
