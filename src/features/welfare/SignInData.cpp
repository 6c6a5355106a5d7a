/*
 * Keeps the month's sign-in rewards and tells whether one is waiting to be drawn. made() builds
 * the reward objects from the table; the server's lists later fill in their states, with an event
 * for each reward updated, and Update finally asks for a red dot check. The item of a reward is
 * made from its table row when first asked for. On a new day the states are cleared, and until the
 * next answer each reward counts as not drawn.
 */
#include "features/welfare/SignInData.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "events/EventDispatcher.h"
#include "events/SignInEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/functions/kinds.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_reward_helper.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {
using GameData::sign_in_month;
using GameData::sign_in_month_helper;

DESCRIBE(SignInReward, SignInDailyReward, SignInCumulativeReward, SignInData)

// ---- one reward

SignInReward::SignInReward(int32_t rowId) : _config(sign_in_month_helper::GetConfig(rowId)) {}

void SignInReward::UpdateServerData(const Ref<PbWelfareSignInInfo>& data) {
  SCRIPTED(UpdateServerData, data);
  _serverData = data;
}
int32_t SignInReward::Day() const {
  GETTER(Day);
  return _config->day();
}
uint32_t SignInReward::State() const {
  GETTER(State);
  // With no server data the state is 1, which differs from kDrawn, so the notice checks treat such
  // a reward as still to be drawn.
  return _serverData ? _serverData->status : 1;
}
Ref<BaseItemInfo> SignInReward::Reward() {
  GETTER(Reward);
  // The item is kept after the first call. A null result is not remembered, so makeReward runs
  // again next time.
  if (!_reward) _reward = makeReward();
  return _reward;
}

Ref<BaseItemInfo> SignInDailyReward::makeReward() const {
  // Must stay ahead of the begin() below, which would otherwise be read on an empty dictionary.
  if (_config->day_rewards()->Count() == 0) return nullptr;
  const auto item = make<PbItem>();
  const auto [id, count] = *_config->day_rewards()->begin();
  item->item_id = uint32_t(id);
  item->item_cnt = uint32_t(count);
  // The table says whether the item is unbound, the message whether it is bound, so the value is
  // flipped: 1 becomes 0 and 0 becomes 1.
  item->is_bind = uint32_t(1 - _config->unbind());
  return ItemInfoCreator::CreateItemInfoByPbItem(item);
}

Ref<BaseItemInfo> SignInCumulativeReward::makeReward() const {
  const auto items = GameData::item_reward_helper::ofPlayer(_config->accumulate_rewards());
  // A cumulative reward is represented by the first item of its list, or by none if the list is
  // empty.
  return items->size() > 0 ? (*items)[0] : nullptr;
}

bool SignInDailyReward::HasVipReward() const {
  GETTER(HasVipReward);
  return _config->vip_rewards_rate()->Count() > 0;
}

// Call it only if HasVipReward() is true: it reads the first pair without a test for an empty
// dictionary.
std::string SignInDailyReward::VipTips() const {
  GETTER(VipTips);
  constexpr int32_t kMoreFromVipLevel = 13009, kRates = 13057;  // "twice" and so on
  const auto [vipLevel, rate] = *_config->vip_rewards_rate()->begin();
  // The rate selects its own text by offset: a rate of 2 takes text 13057 + 2 = 13059, which is
  // then put into the outer sentence.
  return ExtensionUtil::ToLanguage(kMoreFromVipLevel, vipLevel, ExtensionUtil::ToLanguage(kRates + rate));
}

// ---- the month

void SignInData::made() {
  sign_in_month::table.each([&](const Ref<sign_in_month>& row) {
    // Each row gives a daily reward, but only a row with accumulate_rewards gives a cumulative one
    // too. Both use the row id as key, so update() can find either in the same way.
    const bool hasCumulative = row->accumulate_rewards() != 0;
    SignInDailyRewardDic->entries.add(row->id(), make<SignInDailyReward>(row->id()));
    if (hasCumulative) SignInCumulativeRewardDic->entries.add(row->id(), make<SignInCumulativeReward>(row->id()));
  });
}

// Takes rewards in the dictionary's own order until count is reached: 30 out of 31 leaves the last
// one out. A count above the size simply gives them all.
template<class Reward> static Ref<List<Ref<Reward>>> firstOf(const ById<Ref<Reward>>& rewards, int64_t count) {
  const auto list = make<List<Ref<Reward>>>();
  for (const auto& [id, reward] : rewards)
    if (int64_t(list->size()) < count) list->items.push_back(reward);
  return list;
}

Ref<List<Ref<SignInDailyReward>>> SignInData::SignInDailyRewardDicValueList(int32_t totalDayNum) const {
  SCRIPTED(SignInDailyRewardDicValueList, totalDayNum);
  return firstOf(*SignInDailyRewardDic, totalDayNum);
}

Ref<List<Ref<SignInCumulativeReward>>> SignInData::SignInCumulativeRewardDicValueList() const {
  SCRIPTED(SignInCumulativeRewardDicValueList);
  return firstOf(*SignInCumulativeRewardDic, std::numeric_limits<int64_t>::max());
}

int32_t SignInData::SignInCumulativeDays() const {
  GETTER(SignInCumulativeDays);
  return _signInCumulativeDays;
}

void SignInData::SignInCumulativeDays(int32_t days) {
  SETTER(SignInCumulativeDays, days);
  _signInCumulativeDays = days;
  // Sent on every call, even if the number of days is the same as before.
  EventDispatcher::TriggerEvent(SignInEvents::SignInCumulativeDaysUpdate);
}

int32_t SignInData::TotalDayNum() const {
  GETTER(TotalDayNum);
  const Date today = TessikTimeUtil::GetServerDateTime();
  // Reckoned from the server's date, not the device's, so February gives 28 or 29 by the server's
  // year.
  return Date::daysInMonth(today.year(), today.month());
}

// ---- the red dot

bool SignInData::CheckNotice() {
  SCRIPTED(CheckNotice);
  return CheckDailyRewardNotice() || CheckCumulativeRewardNotice();
}

bool SignInData::CheckDailyRewardNotice() {
  SCRIPTED(CheckDailyRewardNotice);
  const int32_t today = TessikTimeUtil::GetServerDateTime().day();
  // Only today's reward counts. One left undrawn on the 5th no longer raises the dot on the 6th.
  for (const auto& [id, reward] : *SignInDailyRewardDic)
    if (reward->State() != SignInReward::kDrawn && reward->Day() == today) return true;
  return false;
}

bool SignInData::CheckCumulativeRewardNotice() {
  SCRIPTED(CheckCumulativeRewardNotice);
  // Here Day() is a threshold: with 7 signed days, undrawn rewards for 3 and 7 raise the dot,
  // while one for 10 does not.
  for (const auto& [id, reward] : *SignInCumulativeRewardDic)
    if (reward->State() != SignInReward::kDrawn && reward->Day() <= SignInCumulativeDays()) return true;
  return false;
}

// ---- what the server says

template<class Rewards> static void update(const Rewards& rewards, const std::vector<Ref<PbWelfareSignInInfo>>& list,
                                           const TessikEngine::Events::Event<int32_t>& event) {
  // Walks a copy of the list, so an event handler that changes the original cannot upset the loop.
  for (const auto& entry : std::vector(list)) {
    // The message names a day but the dictionaries are keyed by row id, hence the translation. An
    // entry without a reward is skipped and raises no event.
    const auto reward = rewards.entries.get(sign_in_month_helper::GetConfigId(int32_t(entry->day)));
    if (!reward) continue;
    reward->UpdateServerData(entry);
    EventDispatcher::TriggerEvent(event, int32_t(entry->day));
  }
}

void SignInData::Update(const Ref<PbWelfareSignInList>& list) {
  SCRIPTED(Update, list);
  // The day count goes in before the lists, so handlers of the reward events already read the new
  // number. The red dot check comes last because it needs both the count and the states.
  SignInCumulativeDays(int32_t(list->day));
  UpdateSignInDaily(list->PbDaySignInInfo);
  UpdateSignInCumulative(list->PbMonthSignInInfo);
  GameData::Function::CheckNotice(FunctionIdEnum::SignIn);
}

void SignInData::UpdateSignInDaily(const std::vector<Ref<PbWelfareSignInInfo>>& list) {
  SCRIPTED(UpdateSignInDaily, list);
  update(*SignInDailyRewardDic, list, SignInEvents::SignInDailyRewardUpdate);
}

void SignInData::UpdateSignInCumulative(const std::vector<Ref<PbWelfareSignInInfo>>& list) {
  SCRIPTED(UpdateSignInCumulative, list);
  update(*SignInCumulativeRewardDic, list, SignInEvents::SignInCumulativeRewardUpate);
}

void SignInData::ZeroClockSetDataDirty() {
  SCRIPTED(ZeroClockSetDataDirty);
  // Only the states go: the count of signed days stays, and no event is raised.
  // WelfareManager::ZeroClock asks for the new list right afterwards.
  for (const auto& [id, reward] : *SignInDailyRewardDic) reward->UpdateServerData(nullptr);
  for (const auto& [id, reward] : *SignInCumulativeRewardDic) reward->UpdateServerData(nullptr);
}

}  // namespace Modules::Data

// ---- red dots

DATA_NOTICE(SignIn, SignInFunction, ofPlayer<SignInData>()->CheckNotice())
