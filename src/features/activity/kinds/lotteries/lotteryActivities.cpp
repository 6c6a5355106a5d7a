/*
 * Turns table rows and server messages into the state of a wheel, of draws earned by time online,
 * and of a shop. The wheel and the draws fetch their row in made(), which must run before the
 * getters that read it. They keep the last message and take its first entry through standing(), so
 * their counts are 0 until one arrives. The shop creates its goods at the first message or request
 * and then passes each server entry to the good with the same id.
 */
#include "features/activity/kinds/lotteries/lotteryActivities.h"

#include "core/Global.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "tables/shop/shopHelpers.h"

namespace Modules::Data {
using GameData::item_reward_helper;

DESCRIBE(LuckyLotteryActivity, LotteryOnlineActivity, LuckyTreasureGoods, LuckyTreasureActivity)

template<class Entry> static Ref<Entry> frontOrNone(const std::vector<Ref<Entry>>& entries) {
  return entries.empty() ? nullptr : entries.front();
}

// ---- the wheel

void LuckyLotteryActivity::made() {
  Activity::made();
  // A missing row stops here with the id in the message, so the getters can use the row without a
  // check.
  _luckLotteryConfig =
      GameData::luck_lottery_rate::table.orThrow((*ActivityIdList())[0], "luck_lottery_rate has no {0}");
}
void LuckyLotteryActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  _luckLotteryInfo = cast<PbLuckLotteryInfo>(data);
}
Ref<PbLuckLotteryData> LuckyLotteryActivity::standing() const {
  return _luckLotteryInfo ? frontOrNone(_luckLotteryInfo->luckLotteryData) : nullptr;
}
bool LuckyLotteryActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  return RemainNum() > 0;
}
int32_t LuckyLotteryActivity::LuckLotteryId() const {
  GETTER(LuckLotteryId);
  return _luckLotteryConfig->id();
}
int32_t LuckyLotteryActivity::ChargedDiamondNum() const {
  GETTER(ChargedDiamondNum);
  return standing() ? int32_t(standing()->total_domain) : 0;
}
int32_t LuckyLotteryActivity::RemainNum() const {
  GETTER(RemainNum);
  return standing() ? int32_t(standing()->remainder_num) : 0;
}

ItemStacks LuckyLotteryActivity::RewardPoolList() {
  GETTER(RewardPoolList);
  return item_reward_helper::ofPlayer(_luckLotteryConfig->item_reward_id());
}

// Collects one number from each stack, drops repeats and sorts the rest upwards. Stacks of 10 of
// item 7, 5 of item 3 and 20 of item 7 give the counts 5, 10, 20 or the items 3, 7.
template<class Cell> static Ref<List<int32_t>> different(const ItemStacks& stacks, Cell cell) {
  const auto values = make<List<int32_t>>();
  for (const auto& stack : *stacks) GameData::addOnce(values->items, int32_t(cell(*stack)));
  std::ranges::sort(values->items);
  return values;
}
Ref<List<int32_t>> LuckyLotteryActivity::RewardRatePoolList() {
  GETTER(RewardRatePoolList);
  return different(RewardPoolList(), [](const BaseItemInfo& stack) { return stack.StackCount(); });
}
Ref<List<int32_t>> LuckyLotteryActivity::RewardItemIdPoolList() {
  GETTER(RewardItemIdPoolList);
  return different(RewardPoolList(), [](const BaseItemInfo& stack) { return stack.Id(); });
}
ItemStacks LuckyLotteryActivity::RewardItemInfoPoolList() {
  GETTER(RewardItemInfoPoolList);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  const auto ids = RewardItemIdPoolList();
  // Takes the first stack of each item, in the order of the ids. If item 7 is in the pool with 10
  // and then with 20, the stack of 10 stands for it.
  for (const int32_t id : *ids)
    stacks->items.push_back(GameData::firstOf(RewardPoolList(), [=](const auto& stack) { return stack->Id() == id; }));
  return stacks;
}

// ---- being online

void LotteryOnlineActivity::made() {
  Activity::made();
  _lotteryOnlineConfig =
      GameData::online_lottery::table.orThrow((*ActivityIdList())[0], "online_lottery has no row {0}");
}

Ref<PbOnlineLotteryData> LotteryOnlineActivity::standing() const {
  return _serverInfo ? frontOrNone(_serverInfo->onlineLotteryData) : nullptr;
}

// A negative time: it has not been counted anew.
void LotteryOnlineActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  const Ref<PbOnlineLotteryInfo> info = cast<PbOnlineLotteryInfo>(data);
  // The former entry must be read before _serverInfo is replaced, since standing() looks there.
  const auto before = standing(), now = info ? frontOrNone(info->onlineLotteryData) : nullptr;
  // The old time goes into the new message and lastOnlineSync stays, so the count runs on from the
  // same base. Moving only one of the two would lose or double the seconds between.
  if (before && now && now->online_time_day < 0)
    now->online_time_day = before->online_time_day;
  else
    lastOnlineSync = Global::serverTimeStampSecond();
  _serverInfo = info;
}

bool LotteryOnlineActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  return LotteryNum() != 0;
}
int32_t LotteryOnlineActivity::LotteryOnlineId() const {
  GETTER(LotteryOnlineId);
  return _lotteryOnlineConfig->id();
}
int32_t LotteryOnlineActivity::LotteryNum() const {
  GETTER(LotteryNum);
  return standing() ? int32_t(standing()->lottery_num) : 0;
}
int32_t LotteryOnlineActivity::OnlineTime() const {
  GETTER(OnlineTime);
  // Adds the seconds since the last count to the time reported then: 600 received at second 1000
  // gives 720 at second 1120.
  return standing() ? standing()->online_time_day + int32_t(Global::serverTimeStampSecond() - lastOnlineSync) : 0;
}

// The minutes between the draws add up.
int32_t LotteryOnlineActivity::NextLotteryTimeStamp() const {
  GETTER(NextLotteryTimeStamp);
  // Starts at minus the time already spent and adds each interval until the sum is above 0. With
  // intervals of 5 and 10 minutes and 400 seconds online, it goes from -400 to -100 to 500, so the
  // next draw is 500 seconds from now. After 1000 seconds it ends at -100, a time already past.
  int32_t wait = -OnlineTime();
  for (const int32_t minutes : *_lotteryOnlineConfig->time()) {
    wait += minutes * 60;
    if (wait > 0) break;
  }
  return wait + int32_t(Global::serverTimeStampSecond());
}

ItemStacks LotteryOnlineActivity::RewardList() {
  GETTER(RewardList);
  const auto rewards = _lotteryOnlineConfig->rewards();
  // The world's level is read at each call, so the prizes follow it without a new message.
  return item_reward_helper::ofPlayer(
      choiceBelow(*_lotteryOnlineConfig->world_level(), *rewards, worldLevel()).value_or(elementOr(rewards, 0)));
}

// ---- the shop

int32_t LuckyTreasureGoods::DeducibleItemID() const {
  GETTER(DeducibleItemID);
  return _config->coupon();
}
int32_t LuckyTreasureGoods::DeducibleLimit() const {
  GETTER(DeducibleLimit);
  return _config->sale_limit();
}
int32_t LuckyTreasureGoods::status() {
  GETTER(status);
  // A personal limit of 0 means no limit, and a total below 1 means that stock is not counted.
  // With a limit of 3 and 3 bought, or a total of 100 and none left, the good is not to be had.
  const bool hasAll = personalBuyUplimit() > 0 && personalBuyCount() >= personalBuyUplimit();
  const bool isInStock = totalCount() < 1 || leftCount() > 0;
  return !hasAll && isInStock ? public_config::ACTIVITY_STATUS_ACCOMPLISH : public_config::ACTIVITY_STATUS_PROCESS;
}

void LuckyTreasureActivity::GetActivityCfgRewrads() {
  SCRIPTED(GetActivityCfgRewrads);
  // The flag is set and tested in one step, so the goods are added once however often this is
  // called.
  if (std::exchange(isInitCfg, true)) return;
  addRewards<LuckyTreasureGoods>(GameData::flash_sell::table, &GameData::flash_sell_helper::GetConfig,
                                 &FlashSaleGood::isOffered);
  // Goods with the same SortId keep the order in which they were added.
  sortStable(_activityRewardList->items, [](const auto& a, const auto& b) {
    return cast<LuckyTreasureGoods>(a)->SortId() < cast<LuckyTreasureGoods>(b)->SortId();
  });
}

void LuckyTreasureActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  // The goods must exist before the entries are handed out, or reward(id) would find none.
  GetActivityCfgRewrads();
  const Ref<PbFlashSaleInfo> info = cast<PbFlashSaleInfo>(data);
  if (!info) return;
  // Runs over a copy, so that a listener that changes the message's list does not disturb the
  // loop.
  for (const auto& entry : std::vector(info->flashSaleData)) {
    const auto id = int32_t(entry->flash_sale_id);
    if (!reward(id)) continue;
    reward(id)->UpdateServerData(entry);
    // Sent after the good is updated, so listeners read its new state; each known good gets its
    // own event.
    EventDispatcher::TriggerEvent(ActivityEvents::LUCKY_TREASURE_INFO_UPDATE, ActivityId(), id);
  }
}

}  // namespace Modules::Data
