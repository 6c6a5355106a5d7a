/*
 * Runs a shared purchase in timed turns and answers what the current turn offers, costs and still
 * needs. made() turns the activity's ids into reward objects, whose order in the list gives the
 * turn numbers. Most queries first let GetNeedShowTurnNum() choose a turn by server time and world
 * level, and then read that turn's row. Server messages update the counters or record lists and
 * raise an event for each kind. The button's polling also drives the one-time tips, guarded by the
 * HadShow flags.
 */
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/activity/ActivityManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "ui/tips/SystemInfoManager.h"

namespace Modules::Data {

DESCRIBE(CloudBuyReward, CloudBuyActivity)

// ---- one turn

static Ref<BaseItemInfo> oneOf(int32_t itemId) {
  // The creator takes a protocol item, so a bare id is wrapped in one with a count of 1.
  const auto item = make<PbItem>();
  item->item_id = uint32_t(itemId);
  item->item_cnt = 1;
  return ItemInfoCreator::CreateItemInfoByPbItem(item);
}

CloudBuyReward::CloudBuyReward(int32_t activityId, const Ref<GameData::yungou_active>& row) : _yungouActiveConfig(row) {
  ActivityId = activityId;
  SubId = row->id();
}

Ref<BaseItemInfo> CloudBuyReward::BestReward() const {
  GETTER(BestReward);
  // The key is the item and its value the count returned by BestRewardRequireCount(). The row
  // needs at least one pair here.
  return oneOf(row().best_reward()->keys[0]);
}
ItemStacks CloudBuyReward::CommonRewards() const {
  GETTER(CommonRewards);
  return GameData::item_reward_helper::ofPlayer(row().common_reward());
}
int32_t CloudBuyReward::BestRewardRequireCount() const {
  GETTER(BestRewardRequireCount);
  return row().best_reward()->Count() > 0 ? row().best_reward()->values[0] : 0;
}
int32_t CloudBuyReward::BestRewardRequireTimes() const {
  GETTER(BestRewardRequireTimes);
  return row().open_chest_num();
}

Ref<BaseItemInfo> CloudBuyReward::TargetReward(int32_t boughtTimes, int32_t& remainTimes) const {
  SCRIPTED(TargetReward, boughtTimes, remainTimes);
  int32_t item = 0;
  remainTimes = 0;
  // Stops at the first threshold above boughtTimes, which is the nearest one only if the times
  // ascend. With targets at 10 and 50, 10 bought times give 10 - 10 = 0, so the walk goes on and
  // returns the second with 40 remaining. With 60 bought it ends on the last target with -10.
  // Without targets both the item and remainTimes are 0.
  for (const auto& [times, target] : *row().target_reward()) {
    item = target;
    remainTimes = times - boughtTimes;
    if (remainTimes > 0) break;
  }
  return oneOf(item);
}

ItemStacks CloudBuyReward::TargetRewardList() const {
  GETTER(TargetRewardList);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  for (const auto& [times, item] : *row().target_reward()) stacks->items.push_back(oneOf(item));
  return stacks;
}
Ref<List<int32_t>> CloudBuyReward::TargetRewardNeedTimesList() const {
  GETTER(TargetRewardNeedTimesList);
  // A copy of the keys, so a caller may change the list without touching the config row.
  return make<List<int32_t>>(std::vector<int32_t>(row().target_reward()->keys));
}

void CloudBuyReward::GetPriceInfo(int32_t& itemId, int32_t& count) const {
  SCRIPTED(GetPriceInfo, itemId, count);
  // Only the first pair counts as the price, and the row must have one.
  std::tie(itemId, count) = *row().price()->begin();
}

// The cell is a number DDHHMM.
static int64_t unlimitedFrom(const GameData::yungou_active& row) { return parseOrZero<int64_t>(row.unlimited_time()); }

Date CloudBuyReward::GetUnlimitedTime() const {
  SCRIPTED(GetUnlimitedTime);
  // The day is dropped and only the time of day is used. 11230 gives 11230 / 100 % 100 = 12 hours
  // and 30 minutes, so 750 minutes after the smallest date, which reads as 12:30.
  const int64_t ddhhmm = unlimitedFrom(row());
  return Date::smallest() + Duration::minutes(ddhhmm / 100 % 100 * 60 + ddhhmm % 100);
}

// ---- the turns

void CloudBuyActivity::made() {
  Activity::made();
  // Ids without a row are skipped and leave no gap: if the second of three ids has none, the third
  // becomes turn 2.
  for (const int32_t id : *ActivityIdList())
    if (const auto row = GameData::yungou_active_helper::GetConfig(id))
      _activityRewardList->items.push_back(make<CloudBuyReward>(ActivityId(), row));
  // The buy counts are requested only for an open activity; until the answer comes the fields hold
  // their defaults.
  if (IsOpen(false)) Modules::Mgr::ActivityManager::Instance()->RequestCloudBuyNumInfo(ActivityId());
  EventDispatcher::AddEventListener(ActivityEvents::CLOUD_SHOPPING_CHANGE_ID, bind(this, &Self::OnCloudActivityUpdate));
}

void CloudBuyActivity::OnLeaveWorld() {
  Activity::OnLeaveWorld();
  // Has to name the same object and method as the registration in made(), or the listener would
  // stay behind.
  EventDispatcher::RemoveEventListener(ActivityEvents::CLOUD_SHOPPING_CHANGE_ID,
                                       bind(this, &Self::OnCloudActivityUpdate));
}

void CloudBuyActivity::OnCloudActivityUpdate(int32_t activityId) {
  SCRIPTED(OnCloudActivityUpdate, activityId);
  // The event names one activity, so it switches that one on and the others off.
  isOpening = activityId == ActivityId();
}

bool CloudBuyActivity::IsSelfOpening() {
  SCRIPTED(IsSelfOpening);
  return isOpening;
}

Ref<CloudBuyReward> CloudBuyActivity::rewardOfTurn(int32_t turn) const {
  // Turns below 1 fall back to the first place, and max() runs before the cast so that 0 or a
  // negative turn cannot wrap to a huge index. Turn 0 and turn 1 give place 0, turn 3 gives place
  // 2. A turn past the end, or an empty list, gives null.
  const size_t place = size_t(std::max(turn, 1)) - 1;
  return place < _activityRewardList->size() ? cast<CloudBuyReward>((*_activityRewardList)[place]) : nullptr;
}

void CloudBuyActivity::GetTurnStartAndEndStamp(int32_t turn, Date& start, Date& end) {
  SCRIPTED(GetTurnStartAndEndStamp, turn, start, end);
  Date unlimited;
  GetTurnStamp(turn, start, end, unlimited);
}

void CloudBuyActivity::GetTurnStamp(int32_t turn, Date& start, Date& end, Date& unlimited) {
  SCRIPTED(GetTurnStamp, turn, start, end, unlimited);
  // The turn must exist, as the reward is used without a null check.
  const auto& row = rewardOfTurn(turn)->row();
  const auto times = row.time_list();
  // A row with fewer than two times has no window: all three moments get the same offset from the
  // opening and coincide.
  const bool isTimed = times->size() >= 2;
  const int64_t ddhhmm = isTimed ? unlimitedFrom(row) : 0;
  // Takes a moment as a number DDHH counted from the activity's opening, plus minutes that this
  // form cannot hold.
  const auto after = [&](int64_t ddhh, int64_t minutes = 0) {
    return GameData::later(OpenTimeStamp(), GameData::secondsToDayHour(ddhh) + minutes * 60);
  };
  start = after(isTimed ? (*times)[0] : 0);
  end = after(isTimed ? (*times)[1] : 0);
  // Splits DDHHMM for the helper: 11230 becomes 112 for day and hour, and 30 minutes, added as
  // 1800 seconds.
  unlimited = after(ddhhmm / 100, ddhhmm % 100);
}

bool CloudBuyActivity::CheckTurnOpen(int32_t turn) {
  SCRIPTED(CheckTurnOpen, turn);
  Date start, end;
  GetTurnStartAndEndStamp(turn, start, end);
  return TessikTimeUtil::GetServerDateTime() >= start;
}
bool CloudBuyActivity::CheckTurnClose(int32_t turn) {
  SCRIPTED(CheckTurnClose, turn);
  Date start, end;
  GetTurnStartAndEndStamp(turn, start, end);
  // The end itself already counts as closed, so a turn runs from its start up to but not including
  // its end.
  return TessikTimeUtil::GetServerDateTime() >= end;
}

int32_t CloudBuyActivity::GetNeedShowTurnNum() {
  SCRIPTED(GetNeedShowTurnNum);
  const auto count = int32_t(_activityRewardList->size());
  for (int32_t number = 1; number <= count; number++) {
    const bool fits = GameData::isWithin(*rewardOfTurn(number)->row().world_activities_level(), worldLevel());
    // Passes over turns that have both begun and ended, so the first one left is running or still
    // to come. With turn 1 over and turn 2 starting in an hour, the result is 2.
    if (fits && (!CheckTurnOpen(number) || !CheckTurnClose(number))) return number;
  }
  // Also reached when no turn suits the world level, so the last turn is returned without having
  // passed that test.
  return count;
}

int32_t CloudBuyActivity::needShowTurnNum() {
  GETTER(needShowTurnNum);
  return GetNeedShowTurnNum();
}

Ref<CloudBuyReward> CloudBuyActivity::GetShowTurnReward() {
  SCRIPTED(GetShowTurnReward);
  return rewardOfTurn(GetNeedShowTurnNum());
}

// ---- what the server says

void CloudBuyActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  if (!data) LoggerHelper::Error("云购 OnUpdateServerData，data 为 null");
  if (const Ref<PbCloudBuyInfo> counts = cast<PbCloudBuyInfo>(data)) {
    selfBuyTimes = int32_t(counts->person_buy_num);
    bestRewardRemainBuyTimes = int32_t(counts->server_remainder_num);
    get_great_reward_time = counts->extra<int32_t>("get_great_reward_time");
    EventDispatcher::TriggerEvent(ActivityEvents::CLOUD_SHOPPING_BUY_TIMES_UPDATE);
  } else if (cast<PbCloudBuyResultInfo>(data)) {
    // The result of one purchase moves both counters by one, say from 4 and 120 to 5 and 119. The
    // next PbCloudBuyInfo overwrites them with the server's numbers.
    selfBuyTimes++;
    bestRewardRemainBuyTimes--;
    EventDispatcher::TriggerEvent(ActivityEvents::CLOUD_SHOPPING_BUY_TIMES_UPDATE);
  } else if (const Ref<PbCloudBuyRecordInfo> records = cast<PbCloudBuyRecordInfo>(data)) {
    // The message replaces the whole list; nothing is appended to the former records.
    recordList = records->record;
    EventDispatcher::TriggerEvent(ActivityEvents::CLOUD_SHOPPING_RECORD_UPDATE);
  } else if (const Ref<PbCloudBuyBroadcastInfo> wins = cast<PbCloudBuyBroadcastInfo>(data)) {
    broadcastRecordList = wins->record;
    EventDispatcher::TriggerEvent(ActivityEvents::CLOUD_BUY_BROADCAST_INFO_UPDATE);
  }
}

std::vector<Ref<PbCloudBuyRecordData>> CloudBuyActivity::GetCloudBuyRecord() const {
  SCRIPTED(GetCloudBuyRecord);
  return recordList;
}
std::vector<Ref<PbCloudBuyBroadcastData>> CloudBuyActivity::GetCloudBuyBroadCastRecord() const {
  SCRIPTED(GetCloudBuyBroadCastRecord);
  return broadcastRecordList;
}

// ---- the prizes of the shown turn

// The first one is the best, or a special one while few of these were drawn.
ItemStacks CloudBuyActivity::GetCommonAndBestRewards() {
  SCRIPTED(GetCommonAndBestRewards);
  constexpr size_t kCommon = 8;
  const auto prizes = make<List<Ref<BaseItemInfo>>>();
  const Ref<CloudBuyReward> shown = GetShowTurnReward();
  if (!shown) {
    LoggerHelper::Error(fmt("当前为{0}轮,奖品配置为空", GetNeedShowTurnNum()));
    return prizes;
  }
  const auto special = shown->row().get_special_reward_time();
  // The value is the limit and the key the item. With a limit of 3 the special prize shows while
  // get_great_reward_time is 0, 1 or 2, and the usual best one from 3 on.
  const bool isSpecial = special->Count() > 0 && get_great_reward_time < special->values[0];
  prizes->items.push_back(isSpecial ? oneOf(special->keys[0]) : shown->BestReward());
  const ItemStacks common = shown->CommonRewards();
  // With fewer than eight common prizes none is added, and the result holds the first prize alone.
  // More than eight are all appended.
  if (common->size() >= kCommon)
    GameData::append(*prizes, *common);
  else
    LoggerHelper::Error(fmt("当前为{0}轮,普通奖品配置为空或者数量不足", GetNeedShowTurnNum()));
  return prizes;
}

int32_t CloudBuyActivity::GetBestRewardRemainBuyTimes(int32_t& requireCount) {
  SCRIPTED(GetBestRewardRemainBuyTimes, requireCount);
  const Ref<CloudBuyReward> shown = GetShowTurnReward();
  // Without a turn only the required count becomes 0; the remaining count belongs to the activity
  // and is returned either way.
  requireCount = shown ? shown->BestRewardRequireCount() : 0;
  return bestRewardRemainBuyTimes;
}

bool CloudBuyActivity::HasNextTargetReward(Ref<BaseItemInfo>& info, int32_t& remainTimes) {
  SCRIPTED(HasNextTargetReward, info, remainTimes);
  info = GetShowTurnReward()->TargetReward(selfBuyTimes, remainTimes);
  // False once the last target is reached, though info then still holds that last target. The
  // shown turn must exist.
  return remainTimes > 0;
}

void CloudBuyActivity::GetPriceInfo(int32_t& itemId, int32_t& count) {
  SCRIPTED(GetPriceInfo, itemId, count);
  GetShowTurnReward()->GetPriceInfo(itemId, count);
}

Date CloudBuyActivity::GetUnlimitedTime() {
  SCRIPTED(GetUnlimitedTime);
  return GetShowTurnReward()->GetUnlimitedTime();
}

// ---- its button. It asks every second, so each moment is told once

bool CloudBuyActivity::HasFunctionItemTimeString(std::string& resultStr) {
  SCRIPTED(HasFunctionItemTimeString, resultStr);
  constexpr int32_t kStartsAt = 34520, kEndsAt = 34521, kOver = 34522;
  const int32_t shown = GetNeedShowTurnNum();
  const Date now = TessikTimeUtil::GetServerDateTime();
  Date start, end, unlimited;
  GetTurnStamp(shown, start, end, unlimited);
  if (now >= start && now < end) {
    resultStr = ExtensionUtil::ToLanguage(kEndsAt, end.format("HH:mm"));
    // Asking for the text is what raises the tips, so they depend on this method being polled
    // while the turn runs.
    tellMoments(shown, start, end, unlimited);
    return true;
  }
  // Outside a running turn the flags are cleared, so that the next turn can give its tips again.
  HadShowStartTips = HadShowUnLimitTips = HadShowEndTips = false;
  resultStr =
      now < start ? ExtensionUtil::ToLanguage(kStartsAt, start.format("HH:mm")) : ExtensionUtil::ToLanguage(kOver);
  return true;
}

void CloudBuyActivity::tellMoments(int32_t turn, const Date& start, const Date& end, const Date& unlimited) {
  constexpr int32_t kHasBegun = 33777, kIsUnlimited = 33778, kTenMinutesLeft = 33779;
  const Date now = TessikTimeUtil::GetServerDateTime();
  // True from one second up to just under two seconds after the moment: for 12:00:00 that is
  // during 12:00:01. Whoever arrives later gets no belated tip, and the flags stop a second poll
  // within the same second from repeating it.
  const auto isSecondAfter = [&](const Date& moment) { return std::floor((now - moment).totalSeconds()) == 1; };
  if (!HadShowStartTips && isSecondAfter(start)) {
    HadShowStartTips = true;
    const int32_t best = rewardOfTurn(turn)->row().best_reward()->keys[0];
    // Returning here leaves the other two checks to a later poll.
    return SystemInfoManager::Instance()->Show(kHasBegun, {GameData::item_helper::GetItemName(best)});
  }
  if (!HadShowUnLimitTips && isSecondAfter(unlimited)) {
    HadShowUnLimitTips = true;
    SystemInfoManager::Instance()->Show(kIsUnlimited);
  }
  // Rounding down makes this true for a whole minute, from 10:59 to 10:00 before the end, so the
  // flag alone keeps the tip from repeating every second.
  if (!HadShowEndTips && std::floor((end - now).totalMinutes()) == 10) {
    HadShowEndTips = true;
    SystemInfoManager::Instance()->Show(kTenMinutesLeft);
  }
}

}  // namespace Modules::Data
