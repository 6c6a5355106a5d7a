/*
 * Decides what a result panel shows. SetData takes the sweep path or the played path by the type
 * of the data; both activate one view, set copyResultType, refresh the view and fill the reward
 * row last. Subclasses supply the two views through victory() and defeat(), and can extend the
 * flow through showSweep and onChallengeDecided.
 */
#include "features/dungeon/results/ResultPanel.h"

#include "core/ExtensionUtil.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/instanceTables.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/kit/lists/centredLists.h"
#include "world/player/ofPlayer.h"

namespace ModuleCopy {

DESCRIBE(CopyResultRewardItem, ResultPanel)

void CopyResultRewardItem::OnCreate() {
  eng::Rectangle& label = badgeLabel_.node().makeRect();
  // The pivot lies in the middle so that the turn by -45 degrees leaves the label centred on its
  // place.
  label.pivot({0.5f, 0.5f});
  label.at({0, 0});
  badgeLabel_.node().localEuler({0, 0, -45});
  badgeLabel_->size(22);
  badgeLabel_->align(int32_t(TextAlignment::MiddleCenter));
  badgeLabel_->wrap(false);
}

void CopyResultRewardItem::Refresh() {
  using GameData::instance_doubling_reward;
  cell_->SetItemData(int32_t(record()->item_id), int64_t(record()->item_num));
  cell_->SetNumTextAnchor(int32_t(TextAlignment::MiddleRight));
  // A rate without a row in the table counts as not multiplied, which also keeps the lookup for
  // the badge text from missing.
  const bool isMultiplied = rate != 0 && instance_doubling_reward::table->ContainsKey(rate);
  badge_.show(isMultiplied);
  if (isMultiplied) badgeLabel_->text(ExtensionUtil::ToLanguage(instance_doubling_reward::table[rate]->des()));
}

ResultPanel::ResultPanel(const std::string& rewardsPath) : scrollView_(this, rewardsPath) {}

void ResultPanel::OnCreate() {
  constexpr int32_t kGap = 15;
  layOutCentredRow(*rewards_, *scrollView_, kGap);
  // The views are reached through pure virtual methods, so this has to happen here and not in the
  // constructor.
  victory().node().active(false);
  defeat().node().active(false);
}

void ResultPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listeners come before the data, and OnClose removes them again.
  AddEventListener();
  SetData(data);
  BasePanel::OnShow(data);
}

void ResultPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto sweep = cast<PbMopUpReward>(data.object()))
    RefreshMopUpResult(sweep);
  else
    RefreshCopyResult();
  BasePanel::SetData(data);
}

void ResultPanel::OnClose() {
  SCRIPTED(OnClose);
  RemoveEventListener();
  BasePanel::OnClose();
}

void ResultPanel::RefreshCopyResult() {
  SCRIPTED(RefreshCopyResult);
  const auto result = ofPlayer<CopyData>()->pbMissionReward();
  const auto missionId = int32_t(result->mission_id);
  const bool hasWon = result->is_win == SUCCESS;
  showView(hasWon);
  // Set before the refresh, which picks the buttons by it. It is set after a defeat too, so that
  // no value from an earlier sweep remains.
  victory().copyResultType = CopyResultType::CopyFinish;
  (hasWon ? victory() : defeat()).RefreshData(missionId);
  if (GameData::instance_helper::GetChapterType(missionId) == GameData::ChapterType::MirroringCopy) {
    // BossDataManager gets the outcome before the hook runs, so an override can rely on that
    // order.
    ofPlayer<BossDataManager>()->LastChallenBossResult(hasWon);
    onChallengeDecided();
  }
  showRewards(result->all_rewards, result->reward_rate);
}

void ResultPanel::RefreshMopUpResult(const Ref<PbMopUpReward>& reward) {
  SCRIPTED(RefreshMopUpResult, reward);
  showView(true);
  victory().copyResultType = CopyResultType::CopyMopUp;
  showSweep(reward);
  showRewards(reward->all_rewards, reward->reward_rate);
}

void ResultPanel::showView(bool hasWon) {
  victory().node().active(hasWon);
  defeat().node().active(!hasWon);
}

void ResultPanel::showRewards(const std::vector<Ref<PbMissionItem>>& rewards, int32_t rate) {
  // All reward items share this static rate and read it in Refresh, so it must be set before the
  // list is filled.
  CopyResultRewardItem::rate = rate;
  rewards_->Fill<CopyResultRewardItem>(rewards);
}

void ResultPanel::OnClickMask() {
  SCRIPTED(OnClickMask);
  ExtensionUtil::Close(Id());
}

void ResultPanel::onBackKey() {
  ResultView& shown = victory().active() ? victory() : defeat();
  shown.OnClosePanel();
}

void ResultPanel::AddEventListener() { SCRIPTED(AddEventListener); }
void ResultPanel::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

}  // namespace ModuleCopy
