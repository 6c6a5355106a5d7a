/*
 * Builds the rewards of single days from one login_week row whose cells run in parallel: the same
 * place in the day, reward and icon cells belongs to the same day. made() must load the row first,
 * since the later getters read it. Server messages then bring each day's status, matched by the
 * day number. Until its record arrives, a day reports the table's day and counts as in process.
 */
#include "features/activity/kinds/LoginWeekActivity.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/special_platform_helper.h"

namespace Modules::Data {

DESCRIBE(LoginWeekDailyReward, LoginWeekActivity)

static int32_t at(const List<int32_t>& list, size_t place) { return place < list.size() ? list[place] : 0; }

// A platform may have icons of its own: the first that fits this device, at the same place of both cells.
LoginWeekDailyReward::LoginWeekDailyReward(LoginWeekActivity& belongActivity, const Ref<GameData::login_week>& week,
                                           size_t place)
    : _belongActivity(&belongActivity),
      _loginWeekConfigId(week->id()),
      _day((*week->day())[place]),
      _rewardId((*week->rewards())[place]) {
  ActivityId = belongActivity.ActivityId();
  // The day doubles as the key: made() adds the reward under it, and server records are matched by
  // it.
  SubId = _day;
  _rewardIcon = at(*week->rewards_icon(), place);
  _slogIcon = at(*week->slog_icon(), place);
  const auto slogans = week->special_slog_icon(), icons = week->special_rewards_icon();
  // The first key that fits this device ends the search, so with two fitting keys the icons of the
  // earlier one are used. If none fits, the general icons set above remain.
  for (size_t i = 0; i < slogans->keys.size(); i++) {
    if (!GameData::special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{slogans->keys[i]}))) continue;
    // The icon cell may have fewer entries than the slogan cell. The day then gets 0, no picture,
    // instead of keeping the general icon.
    _rewardIcon = i < icons->values.size() ? at(*icons->values[i], place) : 0;
    _slogIcon = at(*slogans->values[i], place);
    return;
  }
}

int32_t LoginWeekDailyReward::LoginWeekConfigId() const {
  GETTER(LoginWeekConfigId);
  return _loginWeekConfigId;
}
int32_t LoginWeekDailyReward::day() const {
  GETTER(day);
  return _serverData ? int32_t(_serverData->day) : _day;
}
int32_t LoginWeekDailyReward::rewardIcon() const {
  GETTER(rewardIcon);
  return _rewardIcon;
}
int32_t LoginWeekDailyReward::slogIcon() const {
  GETTER(slogIcon);
  return _slogIcon;
}
ItemStacks LoginWeekDailyReward::Rewards() const {
  GETTER(Rewards);
  return GameData::item_reward_helper::ofPlayer(_rewardId);
}
int32_t LoginWeekDailyReward::status() {
  GETTER(status);
  return _serverData ? int32_t(_serverData->status) : public_config::ACTIVITY_STATUS_PROCESS;
}
void LoginWeekDailyReward::UpdateServerData(const Ref<Object>& data) {
  SCRIPTED(UpdateServerData, data);
  _serverData = cast<PbDayLogin>(data);
}
int32_t LoginWeekDailyReward::SortIndex() {
  GETTER(SortIndex);
  return day();
}

std::string LoginWeekDailyReward::Description() {
  GETTER(Description);
  constexpr int32_t kDay = 13237, kDate = 13189;
  // This activity type shows the plain day number, the others a calendar date.
  if (_belongActivity->ActivityType() == public_config::ACTIVITY_TYPE_DAY_LOGIN)
    return ExtensionUtil::ToLanguage(kDay, day());
  // Day 1 is the opening date itself, hence the minus one: an opening on March 30 puts day 3 two
  // days, or 172800 seconds, later, on April 1.
  const Date date = GameData::later(_belongActivity->OpenTimeStamp().date(), (int64_t(day()) - 1) * 86400);
  return ExtensionUtil::ToLanguage(kDate, date.month(), date.day());
}

void LoginWeekActivity::made() {
  Activity::made();
  _loginWeekConfig = GameData::login_week_helper::GetConfig((*ActivityIdList())[0]);
  const auto days = _loginWeekConfig->day(), rewards = _loginWeekConfig->rewards();
  // A row with too few rewards is logged, and the activity is still built from the days that have
  // one.
  if (rewards->size() < days->size())
    LoggerHelper::Error(fmt("亲，宁是不是表又配错了，登陆奖励活动{0}天后的奖励没配,活动子id：{1}", rewards->size(),
                            _loginWeekConfig->id()));
  // The constructor reads both cells at this place without a bounds test, so the shorter one sets
  // the end: seven days with five rewards give five.
  for (size_t i = 0; i < std::min(days->size(), rewards->size()); i++)
    addReward((*days)[i], make<Modules::Data::LoginWeekDailyReward>(*this, _loginWeekConfig, i));
}

void LoginWeekActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  const Ref<PbDayLoginInfo> info = cast<PbDayLoginInfo>(data);
  // The days are read from the first dayLoginData entry. A message that is null or has no entry
  // leaves the rewards as they were.
  if (info && !info->dayLoginData.empty())
    handOut(info->dayLoginData.front(), &PbDayLoginData::dayLogin, &PbDayLogin::day);
}

Ref<List<int32_t>> LoginWeekActivity::SlogIconList() const {
  GETTER(SlogIconList);
  return _loginWeekConfig->slog_icon();
}

Ref<List<Ref<Modules::Data::LoginWeekDailyReward>>> LoginWeekActivity::LoginWeekDailyReward() const {
  GETTER(LoginWeekDailyReward);
  // The list is new at each call, so a caller can reorder it without touching the activity's own
  // rewards.
  const auto days = make<List<Ref<Modules::Data::LoginWeekDailyReward>>>();
  for (const auto& [day, reward] : _activityRewardDic)
    days->items.push_back(cast<Modules::Data::LoginWeekDailyReward>(reward));
  return days;
}

}  // namespace Modules::Data
