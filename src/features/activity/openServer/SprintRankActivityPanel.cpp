/*
 * Shows a race for places in a ranking: the player's place and score, the time left and the
 * rewards. The panel picks an open race for the tabs, and the view then fills in the texts that
 * depend on the race and starts the countdown. The place and the reward rows are refreshed
 * separately, because they also change when the server answers or the countdown ends. Rows compare
 * the end of the race with the server's time and hide their state until then.
 */
#include "features/activity/openServer/SprintRankActivityPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TessikTimeUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalName.h"
#include "storage/remembered/TodayMark.h"
#include "tables/activity/rankActivityHelpers.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

using GameData::rank_activities_list_helper;

namespace ModuleActivity {

DESCRIBE(SprintRankActivityRewardItemItem, SprintRankActivityRewardItem, SprintRankActivityView,
         SprintRankActivityPanel)

std::string scoreText(int32_t rankType, uint32_t score) {
  constexpr int32_t kStageAndStars = 13082;
  if (rankType == SprintRankType::Level) return ExtensionUtil::ToTopLevelString(int32_t(score));
  if (rankType == SprintRankType::Ride || rankType == SprintRankType::Pet)
    return ExtensionUtil::ToLanguage(kStageAndStars, score / 10, score % 10);
  return toText(score);
}

// ---- The panel

void SprintRankActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Set before CheckNotice, so that the check already finds the mark of this visit.
  TodayMark{LocalName::SprintRankActivity, TodayMark::Form::Second}.set();
  GameData::Function::CheckNotice(FunctionIdEnum::SprintRankActivity);
  SetData(data);
  BasePanel::OnShow(data);
}

void SprintRankActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const int32_t function = FunctionIdEnum::SprintRankActivity;
  Ref<Activity> latest;
  if (const auto races = ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(function))
    for (const auto& [id, race] : *races)
      if (race->IsOpen(false)) latest = race;
  if (latest) _tabView->Show(latest);
  BasePanel::SetData(data);
}

// ---- One race

void SprintRankActivityView::OnEnable() {
  constexpr int32_t kRules = 13076, kSeasonRules = 13722;
  // Replaces the text that the button got in its constructor if a season is running, and is
  // decided anew each time the view is enabled.
  rules_.setText(GameOfTheSeasonManager::IsInSeason() ? kSeasonRules : kRules);
  listen(ActivityEvents::ACTIVITY_UPDATE, &SprintRankActivityView::OnActivityUpdate);
  listen(ActivityEvents::SPRINT_RANK_RANK_RESP, &SprintRankActivityView::RefreshWhenEnd);
  // Sent after the listeners are in place, so that the answer finds RefreshWhenEnd registered.
  ActivityManager::Instance()->RequestSprintRankRankInfo();
  // The view can be enabled before Show has given it a race.
  if (_data) RefreshRankInfo();
}

void SprintRankActivityView::Show(const Ref<Activity>& activity) {
  SCRIPTED(Show, activity);
  ActivityView::Show(activity);
  _data = cast<SprintRankActivity>(activity);
  if (!_data) return;
  // RefreshWhenEnd updates the rows rather than showing them anew, so those of the previous race
  // are cleared first.
  rewards_.clear();
  RefreshRankInfo();
}

void SprintRankActivityView::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  if (_data && _data->ActivityId() == activityId) RefreshRankInfo();
}

// Reads _data without a check; its callers make sure that it is set.
void SprintRankActivityView::RefreshRankInfo() {
  SCRIPTED(RefreshRankInfo);
  constexpr int32_t kEndHour = 13078;
  const int32_t race = _data->RankType();
  const Date end = rank_activities_list_helper::GetRewardLimitTime(race);
  if (const auto label = _sprintRankButton->Label()) label->text(rank_activities_list_helper::GetButtonChinese(race));
  _tipsText->text(ExtensionUtil::ToLanguage(kEndHour, end.hour()));
  _myRankDescText->text(rank_activities_list_helper::GetDescChinese(race));
  // At the end the same method runs again, which turns the rows from stateless to drawable without
  // a message from the server.
  end_.show(end, bind(this, &SprintRankActivityView::RefreshWhenEnd));
  RefreshWhenEnd();
}

void SprintRankActivityView::RefreshWhenEnd() {
  SCRIPTED(RefreshWhenEnd);
  constexpr int32_t kCounting = 5;  // the state of a race whose places are not settled yet
  constexpr int32_t kCountingText = 13081, kUnranked = 13080;
  // This check is needed because the server's answer can arrive while no race is set.
  if (!_data) return;
  // Counting goes first: status 5 with rank 12 still shows the counting text. Otherwise rank 0
  // means unranked, and rank 12 is shown with its score.
  const bool isCounting = _data->Status() == kCounting, isRanked = !isCounting && _data->Rank() != 0;
  const std::string without = ExtensionUtil::ToLanguage(isCounting ? kCountingText : kUnranked);
  _rankText->text(isRanked ? toText(_data->Rank()) : without);
  _levelText->text(isRanked ? scoreText(_data->RankType(), uint32_t(_data->Param())) : without);
  const auto rewards = _data->ActivityRewardList();
  rewards_.update<SprintRankActivityRewardItem>(rewards);
  rewards_.jumpToDue(*rewards);
}

void SprintRankActivityView::showRanking() { ExtensionUtil::Show(PanelName::SprintRankRank, _data); }
void SprintRankActivityView::showFeatures() { ExtensionUtil::Show(PanelName::SprintRankFunction, _data); }

// ---- What a place brings

bool SprintRankActivityRewardItem::isEnd() const {
  const auto reward = as<SprintRankActivityReward>();
  // The moment of the limit itself already counts as ended. A record of another type never does.
  return reward &&
         rank_activities_list_helper::GetRewardLimitTime(reward->rankType()) <= TessikTimeUtil::GetServerDateTime();
}

bool SprintRankActivityRewardItem::RefreshParticle() const {
  SCRIPTED(RefreshParticle);
  // Before the end the base class is not even asked, so no effect betrays a reward early.
  return isEnd() && ActivityRewardRow::RefreshParticle();
}

void SprintRankActivityRewardItem::SetRewardList() {
  SCRIPTED(SetRewardList);
  constexpr int32_t kGap = 5;
  const auto reward = as<SprintRankActivityReward>();
  if (!reward) return;
  _conditionText->text(reward->EventDescrition());
  _rewardKList->SetGap(0, kGap);
  _rewardKList->Refill<SprintRankActivityRewardItemItem>(reward->Rewards());
}

void SprintRankActivityRewardItem::UpdateState() {
  SCRIPTED(UpdateState);
  constexpr int32_t kNothing = 0;
  // Until the race ends the real status is replaced by 0, even if the record already has another
  // one.
  state_.show(isEnd() ? record()->status() : kNothing);
  showGlow(state_.button().node());
}

}  // namespace ModuleActivity
