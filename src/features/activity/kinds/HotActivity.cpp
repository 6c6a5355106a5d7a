/*
 * Pairs two activities: one lists features with their progress towards a limit, the other lists
 * rewards and holds the hot points reported by the server. Both build their rewards from table
 * rows in made() and hand server messages on to them. The second finds the first among the
 * activities of its own function, counts that one's notice as its own and passes Look() on to it.
 */
#include "features/activity/kinds/HotActivity.h"

#include "core/ExtensionUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace Modules::Data {
using GameData::function_helper;

DESCRIBE(HotEventActivityReward, HotEventActivity, HotActivityReward, HotActivity)

// ---- taking part

int32_t HotEventActivityReward::Progress() const {
  GETTER(Progress);
  return _serverData ? int32_t(_serverData->process) : 0;
}
int32_t HotEventActivityReward::LimitNum() const {
  GETTER(LimitNum);
  return _config->limit();
}
int32_t HotEventActivityReward::Sort() const {
  GETTER(Sort);
  return _config->sort();
}
int32_t HotEventActivityReward::functionId() const {
  GETTER(functionId);
  return _config->function_id();
}

// One entry in world_level is a minimum, two are a range, and any other number hides the feature:
// with [30], level 29 is hidden and 30 passes. A level that fits is still not enough, as the
// function must exist and be open.
bool HotEventActivityReward::IsShow() const {
  SCRIPTED(IsShow);
  const auto levels = _config->world_level();
  const int32_t level = ofPlayer<CopyData>()->activity_world_level();
  const bool fits =
      levels->size() == 1 ? level >= (*levels)[0] : levels->size() == 2 && GameData::isWithin(*levels, level);
  if (!fits) return false;
  const auto function = function_helper::GetFunction(functionId());
  return function && function_helper::IsOpen(function, false, true);
}

std::string HotEventActivityReward::Description() {
  GETTER(Description);
  // The first entry of hot_reward fills the text, so the cell must hold at least one.
  const auto [item, count] = *_config->hot_reward()->begin();
  return ExtensionUtil::ToLanguage(_config->des(), GameData::item_helper::GetItemName(item), count);
}

void HotEventActivity::made() {
  Activity::made();
  addRewards<HotEventActivityReward>(GameData::hot_activities_event::table);
}

void HotEventActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  handOut(data, &PbHotEventInfo::hotEventData, &PbHotEventData::hot_event_id);
  // The exchange stands first, so the first message uses up the flag even when the login or reward
  // test then fails. No later message can raise the notice.
  const bool isNews = std::exchange(_isFirstInit, false) && PlayerDataManager::Instance()->IsTodayFirstLogin() &&
                      !_activityRewardDic.empty();
  if (isNews && !std::exchange(_isNotice, true)) TriggerCheckNotice();
}

Ref<Activity::Rewards> HotEventActivity::ActivityRewardList() {
  GETTER(ActivityRewardList);
  const auto shown = GameData::filtered(
      _activityRewardList, [](const auto& reward) { return cast<HotEventActivityReward>(reward)->IsShow(); });
  // The filtered list is sorted, not the activity's own, and equal entries keep their table order.
  sortStable(shown->items, [](const auto& a, const auto& b) {
    const Ref<HotEventActivityReward> first = cast<HotEventActivityReward>(a), second = cast<HotEventActivityReward>(b);
    // Being done outweighs Sort(): a feature at 3 of 3 with sort 1 comes after one at 1 of 3 with
    // sort 9. Sort() decides when both are done or both are not.
    return first->isDone() != second->isDone() ? second->isDone() : first->Sort() < second->Sort();
  });
  return shown;
}

bool HotEventActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  return _isNotice;
}

void HotEventActivity::Look() {
  SCRIPTED(Look);
  // The check is triggered when a notice was really set, so looking again causes no further one.
  if (std::exchange(_isNotice, false)) TriggerCheckNotice();
}

// ---- what the points bring

ItemStacks HotActivityReward::RewardList() {
  GETTER(RewardList);
  // The player's level picks from the level and reward cells. When that gives no choice, the first
  // reward is used.
  const auto reward = choiceBelow(*_config->level(), *_config->reward(), PlayerAvatar::Player()->level());
  return GameData::item_reward_helper::ofPlayer(reward.value_or(elementOr(_config->reward(), 0)));
}
int32_t HotActivityReward::SortIndex() {
  GETTER(SortIndex);
  return _config->sort();
}
std::string HotActivityReward::Description() {
  GETTER(Description);
  constexpr int32_t kPoints = 13309;
  return ExtensionUtil::ToLanguage(kPoints, _config->cost()->values[0]);
}

void HotActivity::made() {
  Activity::made();
  addRewards<HotActivityReward>(GameData::hot_activities_reward::table);
}

void HotActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  _hotRewardInfo = cast<PbHotRewardInfo>(data);
  handOut(data, &PbHotRewardInfo::hotRewardData, &PbHotRewardData::hot_reward_id);
}

// A companion once found is kept, but a miss is not, so one that joins the group later is still
// found. The class is written with its full name because this method hides it inside the class.
Ref<Modules::Data::HotEventActivity> HotActivity::HotEventActivity() {
  GETTER(HotEventActivity);
  if (_hotEventActivity) return _hotEventActivity;
  if (const auto group = ofPlayer<ActivityDataManager>()->GetActivityDic(BelongToFunction()))
    for (const auto& [id, activity] : *group)
      if (const Ref<Modules::Data::HotEventActivity> companion = cast<Modules::Data::HotEventActivity>(activity))
        return _hotEventActivity = companion;
  return nullptr;
}

bool HotActivity::CheckNotice() {
  SCRIPTED(CheckNotice);
  return Activity::CheckNotice() || (HotEventActivity() && HotEventActivity()->IsNotice());
}

void HotActivity::Look() {
  SCRIPTED(Look);
  if (HotEventActivity()) HotEventActivity()->Look();
  // This comes after the companion has dropped its notice, as CheckNotice() would otherwise still
  // count it.
  TriggerCheckNotice();
}

uint32_t HotActivity::HotPoint() const {
  GETTER(HotPoint);
  return _hotRewardInfo ? _hotRewardInfo->hot_point : 0;
}

}  // namespace Modules::Data
