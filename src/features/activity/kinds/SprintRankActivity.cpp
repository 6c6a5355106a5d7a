/*
 * Follows a ranking race through two separate inputs: OnUpdateServerData() keeps the race's state
 * and updates the rewards by rank_id, while UpdateRankInfo() stores the player's place and value.
 * The rewards come from table rows in made(), and the first one gives the type of the whole race,
 * which in turn selects the features that help in it. Item lists, texts and the feature list are
 * built on first use and kept.
 */
#include "features/activity/kinds/SprintRankActivity.h"

#include "core/ExtensionUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "tables/activity/rankActivityHelpers.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {

DESCRIBE(SprintRankActivityReward, SprintRankFunction, SprintRankActivity)

int32_t SprintRankActivityReward::rankType() const {
  GETTER(rankType);
  return _config->rank_type();
}
int32_t SprintRankActivityReward::RankActivityId() const {
  GETTER(RankActivityId);
  return _config->id();
}

ActivityItems SprintRankActivityReward::Rewards() {
  GETTER(Rewards);
  if (_rewards) return _rewards;
  const int32_t worldLevel = ofPlayer<ActivityDataManager>()->GetActivityWorldLv(ActivityId);
  const auto rewards = _config->rewards();
  // The activity's world level picks the reward. When that gives no choice, the last one is used,
  // place 2 of three. The result is kept, so the level at the first call decides.
  const auto reward = choiceBelow(*_config->world(), *rewards, worldLevel);
  return _rewards = activityItems(reward.value_or(elementOr(rewards, rewards->size() - 1)), *_config->fx());
}

std::string SprintRankActivityReward::EventDescrition() {
  GETTER(EventDescrition);
  // An empty string marks a text not yet built.
  if (_eventDescrition.empty()) _eventDescrition = describeEvents(_config->des(), _config->event());
  return _eventDescrition;
}

void SprintRankActivity::made() {
  Activity::made();
  addRewards<SprintRankActivityReward>(GameData::rank_activities::table, &GameData::rank_activities_helper::GetConfig);
}

void SprintRankActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
  _data = cast<PbOpenRankInfo>(data);
  // A message of another type clears _data, so Status() falls back to 0 while the rewards keep
  // what they had.
  if (!_data) return;
  // The loop walks a copy of the entries, so it stays valid even if update() leads to a change of
  // the list in _data.
  for (const auto& place : std::vector(_data->openRankData)) update(int32_t(place->rank_id), place);
}

void SprintRankActivity::UpdateRankInfo(const Ref<PbOpenRankRank>& info) {
  SCRIPTED(UpdateRankInfo, info);
  _rankInfo = info;
}

int32_t SprintRankActivity::RankType() const {
  GETTER(RankType);
  return _activityRewardList->size() > 0 ? cast<SprintRankActivityReward>((*_activityRewardList)[0])->rankType() : 0;
}
int32_t SprintRankActivity::Status() const {
  GETTER(Status);
  return _data ? int32_t(_data->status) : 0;
}
int32_t SprintRankActivity::Rank() const {
  GETTER(Rank);
  return _rankInfo ? int32_t(_rankInfo->rank) : 0;
}
int32_t SprintRankActivity::Param() const {
  GETTER(Param);
  return _rankInfo ? int32_t(_rankInfo->arg) : 0;
}

Ref<List<Ref<SprintRankFunction>>> SprintRankActivity::SprintRankFunctionList() {
  GETTER(SprintRankFunctionList);
  if (_sprintRankFunctionList) return _sprintRankFunctionList;
  const auto list = make<List<Ref<SprintRankFunction>>>();
  // Place i of function and des describes one feature, so des needs at least as many entries.
  // Without a row for the type, the empty list is kept and the lookup is not repeated.
  if (const auto race = GameData::rank_activities_list_helper::GetConfig(RankType()))
    for (size_t i = 0; i < race->function()->size(); i++) {
      // The list and this reference share one object, so filling it after it was added works.
      const auto helper = list->items.emplace_back(make<SprintRankFunction>());
      helper->function = GameData::function_helper::GetFunction((*race->function())[i]);
      helper->desc = ExtensionUtil::ToLanguage((*race->des())[i]);
    }
  return _sprintRankFunctionList = list;
}

}  // namespace Modules::Data
