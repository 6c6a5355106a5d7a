/*
 * Builds the reward lists of three top-up activities from their tables and fills in the progress
 * the server sends. Each activity adds its rows in made(), and its OnUpdateServerData() passes the
 * message to handOut(), which matches entries to rewards by id. Until a reward has server data,
 * its progress reads as 0. The first kind picks its prize by world level and keeps it, while the
 * other two go through rewardForLevel() and work the prize out anew on each call. Their CheckEnd()
 * methods share isPast().
 */
#include "features/activity/kinds/chargeActivities.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/shop/chargeHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {

DESCRIBE(OpenServerAccumulateChargeReward, OpenServerAccumulateChargeActivity, ChargeEverydayReward,
         ChargeEverydayActivity, ChargeAccumulateDayReward, ChargeAccumulateDayActivity)

// ---- all together

int32_t OpenServerAccumulateChargeReward::AccumulateChargeId() const {
  GETTER(AccumulateChargeId);
  return _config->id();
}

int32_t OpenServerAccumulateChargeReward::SortIndex() {
  GETTER(SortIndex);
  return _config->diamond_value();
}

ActivityItems OpenServerAccumulateChargeReward::Rewards() {
  GETTER(Rewards);
  // Once made, the items are kept, so a world level that changes later doesn't change what this
  // object gives.
  if (_rewards) return _rewards;
  const int32_t worldLevel = ofPlayer<ActivityDataManager>()->GetActivityWorldLv(ActivityId);
  // choiceBelow() may find nothing for the world level. The fallback is then taken from the same
  // reward column.
  const auto reward = choiceBelow(*_config->world_level(), *_config->reward(), worldLevel);
  return _rewards = activityItems(reward.value_or(elementOr(_config->reward(), 0)), *_config->fx());
}

std::string OpenServerAccumulateChargeReward::Description() {
  GETTER(Description);
  constexpr int32_t kTopUp = 13131;  // "Top up {1} diamonds ({0}/{1})"
  const int32_t goal = _config->diamond_value();
  // Capped at the goal so that the text can't overshoot it: with a goal of 100, a process of 250
  // reads 100/100. Without server data it reads 0/100.
  const int64_t reached = _serverData ? std::min<int64_t>(_serverData->process, goal) : 0;
  return ExtensionUtil::ToLanguage(kTopUp, reached, goal);
}

void OpenServerAccumulateChargeActivity::made() {
  Activity::made();
  addRewards<OpenServerAccumulateChargeReward>(GameData::open_server_accumulate_charge::table,
                                               &GameData::open_server_accumulate_charge_helper::GetConfig);
}

void OpenServerAccumulateChargeActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbOpenChargeInfo::openChargeData, &PbOpenChargeData::open_charge_id);
}

// ---- on one day. The player's level decides: the cell has a reward for each highest level

static int32_t rewardForLevel(const IntIntDictionary& rewardByLevel) {
  constexpr int32_t kNone = -1;
  const int32_t level = PlayerAvatar::Player()->level();
  // The first key that reaches the level wins, so the keys must come in rising order. With {50: 7,
  // 80: 9}, level 50 gives 7, level 51 gives 9 and level 81 gives -1.
  for (const auto& [highest, reward] : rewardByLevel)
    if (highest >= level) return reward;
  return kNone;
}
// Date::largest() stands for no end. Any other end already counts as past at its own moment: at
// 12:00 sharp, an end of 12:00 is over.
static bool isPast(const Date& end) { return end != Date::largest() && TessikTimeUtil::GetServerDateTime() >= end; }

int32_t ChargeEverydayReward::ChargeEverydayId() const {
  GETTER(ChargeEverydayId);
  return _config->id();
}
int32_t ChargeEverydayReward::process() const {
  GETTER(process);
  return _serverData ? int32_t(_serverData->process) : 0;
}
int32_t ChargeEverydayReward::GetRewardId(const Ref<IntIntDictionary>& map) const {
  SCRIPTED(GetRewardId, map);
  return rewardForLevel(*map);
}
// Nothing is kept here, so a level-up shows at the next call. A -1 from GetRewardId() goes on to
// activityItems() as it is.
ActivityItems ChargeEverydayReward::rewards() const {
  GETTER(rewards);
  return activityItems(GetRewardId(_config->reward()), *_config->fx());
}
std::string ChargeEverydayReward::Description() {
  GETTER(Description);
  constexpr int32_t kTopUpToday = 13134;
  return ExtensionUtil::ToLanguage(kTopUpToday, _config->diamond_value());
}

void ChargeEverydayActivity::made() {
  Activity::made();
  addRewards<ChargeEverydayReward>(GameData::charge_everyday::table, &GameData::charge_everyday_helper::GetConfig);
}
void ChargeEverydayActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbDailyChargeInfo::dailyChargeData, &PbDailyChargeData::daily_charge_id);
  // Comes after handOut(), so that a check which looks at the rewards finds the new progress.
  GameData::Function::CheckParticleVisible(FunctionIdEnum::ChargeEverydayActivity);
}
bool ChargeEverydayActivity::CheckEnd(bool isTips) {
  SCRIPTED(CheckEnd, isTips);
  return isPast(EndTimeStamp());
}

// ---- on so many days: its event is "condition:days"

int32_t ChargeAccumulateDayReward::AccumulateChargeId() const {
  GETTER(AccumulateChargeId);
  return _config->id();
}
int32_t ChargeAccumulateDayReward::process() const {
  GETTER(process);
  return _serverData ? int32_t(_serverData->process) : 0;
}
int32_t ChargeAccumulateDayReward::GetRewardId(const Ref<IntIntDictionary>& map) const {
  SCRIPTED(GetRewardId, map);
  return rewardForLevel(*map);
}
ActivityItems ChargeAccumulateDayReward::rewards() const {
  GETTER(rewards);
  return activityItems(GetRewardId(_config->reward()), *_config->fx());
}
// The part before the colon is the id of a condition, which the helper turns into a number of
// diamonds. For "12:3" it looks up condition 12, and days() gives "3".
int32_t ChargeAccumulateDayReward::diamonds() const {
  return GameData::event_cnds_helper::GetChargeDiamondNum(parse<int32_t>(split(_config->event(), ":")[0]));
}
// Stays text, since it is only put into descriptions.
std::string ChargeAccumulateDayReward::days() const { return split(_config->event(), ":").at(1); }

std::string ChargeAccumulateDayReward::Description() {
  GETTER(Description);
  constexpr int32_t kDays = 13135, kMostShown = 99;
  // The count shown stops at 99: 99 days read 99, and 100 read 99+. days() goes in twice, as the
  // first and the last argument.
  return process() > kMostShown ? ExtensionUtil::ToLanguage(kDays, days(), "99+", days())
                                : ExtensionUtil::ToLanguage(kDays, days(), process(), days());
}
std::string ChargeAccumulateDayReward::DiamondDescription() const {
  GETTER(DiamondDescription);
  constexpr int32_t kDiamondsADay = 13136;
  return ExtensionUtil::ToLanguage(kDiamondsADay, diamonds());
}
std::string ChargeAccumulateDayReward::SynthesizedDescription() const {
  GETTER(SynthesizedDescription);
  constexpr int32_t kDiamondsOnDays = 13181;
  return ExtensionUtil::ToLanguage(kDiamondsOnDays, diamonds(), days());
}

void ChargeAccumulateDayActivity::made() {
  Activity::made();
  addRewards<ChargeAccumulateDayReward>(GameData::accumulate_charge::table,
                                        &GameData::accumulate_charge_helper::GetConfig);
}
void ChargeAccumulateDayActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbDailyAccChargeInfo::dailyAccChargeData, &PbDailyAccChargeData::daily_acc_charge_id);
}
bool ChargeAccumulateDayActivity::CheckEnd(bool isTips) {
  SCRIPTED(CheckEnd, isTips);
  return isPast(EndTimeStamp());
}

}  // namespace Modules::Data
