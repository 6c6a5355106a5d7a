#pragma once
#include "items/BaseItemInfo.h"
#include "protocol/welfare.h"
#include "tables/activity/lotteryTables.h"

namespace Modules::Data {

// One treasure hunt: a lottery that is paid with its own keys. The player's entry makes them anew.
class Lottery : public Object {
  CLASS(Lottery, Object);
  Lottery() = default;
  explicit Lottery(const GameData::lottery_type& row);

  // Of its row.
  FIELD(0, int32_t, lotteryId);
  FIELD(0, int32_t, functionId);
  FIELD(0, int32_t, bgIconId);
  FIELD(0, int32_t, maxCount);                     // of draws
  FIELD(0, int32_t, costItemId);                   // the key
  FIELD(0, Ref<IntIntDictionary>, timeToCostDic);  // the keys that so many draws cost
  FIELD(0, int32_t, rewardId);
  FIELD(0, int32_t, giveItemId);  // what each draw brings beside its prize
  FIELD(0, int32_t, giveItemCount);
  FIELD(0, Ref<IntArrayDictionary>, luckyReward);  // from a lucky value on: the second number is added to the chances
  FIELD(0, int32_t, maxLuckyValue);
  FIELD(0, int32_t, marketType);    // of the shop that takes its points
  FIELD(0, int32_t, changelingId);  // the look that opens the great prizes

  // What the server has said of it.
  FIELD(0, int32_t, runCount);
  FIELD(0, int32_t, freeTime);  // the server's second of the next free draw; 0 for none
  FIELD(0, uint32_t, luckyValue);
  FIELD(0, int32_t, luckyBurnTime);
  void UpdateServerData(const Ref<PbLotteryInfo>& serverData);
  void UpdateLuckyValue(const Ref<PbLuckyNotify>& luckyNotify);  // nothing before the first whole state
  void CheckNotice() const;

  bool isFreeDrawDue() const;
  bool hasLuckyBonus() const;
  int32_t GetLastReward() const;
  int32_t additionProbability() const;
  ItemStacks greateRewardList() const;
  int64_t missingKeys(int32_t draws) const;  // beyond those in the bag; not above 0: there are enough
  struct Price {
    int32_t currency;
    int64_t amount;
  };
  std::optional<Price> keyPrice() const;  // of one

 private:
  int32_t greatRewardId_ = 0;  // 0: there are no great prizes
  bool isKnown_ = false;
};

}  // namespace Modules::Data

using Modules::Data::Lottery;
