/*
 * Runs the map page of the territories, with the bar of the week's score and four chests. OnCreate
 * reads the four scores and their rewards once from a global parameter into tiers_, on which the
 * bar and the chests rest. SetData sends two requests each time the page is shown or come back to,
 * and the events then redraw the map and the score from CrossManorData. The chests listen for the
 * score events themselves, so the page hands them their score and reward but no later changes.
 */
#include "features/territory/servers/CrossManorBossOverviewPanel.h"

#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "events/CrossManorEvents.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "kernel/Method.h"
#include "tables/item/item_reward_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/kit/lists/scrollSideways.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"

namespace ModuleCrossManor {
using GameData::global_params_helper;

DESCRIBE(CrossManorTreasuryView, CrossManorBossOverviewPanel)

// ---- A chest

void CrossManorTreasuryView::OnCreate() {
  // Place and scale are set once, as Refresh only plays or stops the glow.
  constexpr Vec3 kPlace{-25, 38, 1}, kScale{0.75f, 0.75f, 1};
  item_->Context = PanelName::CrossManorBossOverview;
  glow_.node().localPos(kPlace);
  glow_.node().localScale(kScale);
}

void CrossManorTreasuryView::OnEnable() {
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_REQ, &CrossManorTreasuryView::Refresh);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_BOX_REQ, &CrossManorTreasuryView::Refresh);
}

void CrossManorTreasuryView::SetRewardData(int32_t needScore, int32_t rewardId) {
  SCRIPTED(SetRewardData, needScore, rewardId);
  // Both values must be stored before Refresh, which reads them from the fields.
  _needScore = needScore;
  _rewardId = rewardId;
  Refresh();
}

void CrossManorTreasuryView::Refresh() {
  SCRIPTED(Refresh);
  const auto rewards = GameData::item_reward_helper::ofPlayer(_rewardId);
  // The first item alone stands for the whole reward; with an empty list the picture stays as it
  // was.
  if (rewards->size() > 0) item_->SetItemDataWithBaseItemInfo((*rewards)[0]);
  const auto state = ofPlayer<CrossManorData>();
  // The score must be above the need, not equal to it: for a need of 100, a score of 100 does not
  // earn the chest and 101 does.
  const bool isDrawn = state->IsGetReward(_needScore), isEarned = state->SelfKillScore > _needScore;
  // Three states come out of the two flags: drawn shows the mark and the shade, earned but not
  // drawn shows the button and the glow, and neither leaves the plain item.
  drawn_.show(isDrawn);
  shade_.show(isDrawn);
  get_.show(isEarned && !isDrawn);
  if (isEarned && !isDrawn)
    glow_->Play(true);
  else
    glow_->Stop();
}

void CrossManorTreasuryView::OnClickGetBtn() {
  SCRIPTED(OnClickGetBtn);
  // The chest is named by its score, not by an index. Nothing changes on the screen here; that
  // waits for an event to run Refresh.
  CrossManorManager::Instance()->CrossTerritoryScoreBoxReq(_needScore);
}

// ---- The page

void CrossManorBossOverviewPanel::OnCreate() {
  front_->getOrAdd<ReorderUISortingOrder>();
  // The frame is optional, hence the test. It must not take the touches meant for the map.
  if (frame_.get()) frame_->hit = false;
  scrollSideways(*window_);
  picture_->AddSpriteWithCallback("kuafushijieditubg", bind(this, &CrossManorBossOverviewPanel::onPicture));
  // The tiers must come before the score: with tiers_ still empty the bar would be set to 0.
  showTiers();
  RefreshScore();
}

void CrossManorBossOverviewPanel::onPicture(eng::Node* holder) {
  // The picture, its holder and the scrolled content get one and the same size, so that the window
  // scrolls over exactly the picture.
  const Vec2 size{float(width), float(height)};
  picture_.node().makeRect().hang({}, size);
  holder->makeRect().hang({}, size);
  content_->makeRect().size(size);
}

void CrossManorBossOverviewPanel::showTiers() {
  const auto rewards = global_params_helper::GetCrossManorActiveRewardDict();
  // All or nothing: with a missing parameter or another number of scores, tiers_ stays empty and
  // every chest and score is hidden. The scores must rise from first to last, since the bar looks
  // for the first one above the player's.
  const bool isComplete = rewards && rewards->keys.size() == std::size(chests_);
  if (isComplete)
    tiers_ = rewards->keys;
  else
    LoggerHelper::Error("the parameter kuafu_lingdi_active_reward_m must have four scores");
  for (size_t i = 0; i < std::size(chests_); i++) {
    chests_[i].show(isComplete);
    tierScores_[i].show(isComplete);
    if (!isComplete) continue;
    tierScores_[i]->text(toText(tiers_[i]));
    chests_[i]->SetRewardData(tiers_[i], rewards->values[i]);
  }
}

void CrossManorBossOverviewPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // The listeners are set before SetData sends the requests, so that no answer can come too early
  // for them.
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_INFO_REQ, &CrossManorBossOverviewPanel::RefreshContent);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_REQ, &CrossManorBossOverviewPanel::RefreshScore);
  listen(CrossManorEvents::ACTION_CROSS_TERRITORY_SCORE_BOX_REQ, &CrossManorBossOverviewPanel::RefreshScore);
  SetData(data);
  BasePanel::OnShow(data);
}

// Also when he comes back from another tab.
void CrossManorBossOverviewPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kNextBosses = 53842;
  bringHost(data, FunctionIdEnum::CrossManorBoss);
  // This is a time of day and not a countdown, so it needs no timer and is worked out anew with
  // each SetData.
  const Date next = TessikTimeUtil::GetNextDateTime(global_params_helper::GetCrossManorBossRefreshTime());
  nextBosses_->text(ExtensionUtil::ToLanguage(kNextBosses, next.format("HH:mm:ss")));
  CrossManorManager::Instance()->CrossTerritoryInfoReq();
  CrossManorManager::Instance()->CrossTerritoryScoreReq();
  BasePanel::SetData(data);
}

void CrossManorBossOverviewPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  HostedPage::EnableCanvas();
  SetMapScrollPos();
}

void CrossManorBossOverviewPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  elements_->UpdateContent();
  SetMapScrollPos();
}

void CrossManorBossOverviewPanel::SetMapScrollPos() {
  SCRIPTED(SetMapScrollPos);
  constexpr int32_t kFirstOnTheRight = 5;
  constexpr Vec3 kRightHalf{-649, 0, 0};
  const auto entry = ofPlayer<CrossManorData>()->GetMyEntryData();
  // Without an entry the map stays where it is.
  if (!entry) return;
  // Territory 4 puts the map back to its start; territory 5 moves the content 649 to the left,
  // which brings the right half into view.
  if (entry->territoryId < kFirstOnTheRight)
    window_->ResetContentPosition();
  else
    content_->localPos(kRightHalf);
}

// ---- The score

void CrossManorBossOverviewPanel::RefreshScore() {
  SCRIPTED(RefreshScore);
  constexpr int32_t kScore = 57382;
  const int32_t score = ofPlayer<CrossManorData>()->SelfKillScore;
  SetScoreBarValue(score);
  score_->text(ExtensionUtil::ToLanguage(kScore, score));
}

// Each tier has its own stretch of the bar, however many points it takes.
void CrossManorBossOverviewPanel::SetScoreBarValue(int32_t score) {
  SCRIPTED(SetScoreBarValue, score);
  // Four stretches need five ends. The index i + 1 stays in range because showTiers stores four
  // tiers or none.
  constexpr float kEnds[]{0, 0.199f, 0.458f, 0.716f, 1};
  if (tiers_.empty()) return scoreBar_->Value(0);
  for (size_t i = 0; i < tiers_.size(); i++) {
    // A score equal to a tier belongs to the next stretch, at its very start.
    if (score >= tiers_[i]) continue;
    const int32_t from = i == 0 ? 0 : tiers_[i - 1];
    // With tiers of 100 and 300, a score of 200 is in the second stretch: part is 100 / 200 = 0.5,
    // and the bar stands at 0.199 + 0.259 * 0.5, about 0.33.
    const float part = float(score - from) / float(tiers_[i] - from);
    return scoreBar_->Value(kEnds[i] + (kEnds[i + 1] - kEnds[i]) * part);
  }
  // The score has reached the last tier, so no stretch was found for it.
  scoreBar_->Value(1);
}

void CrossManorBossOverviewPanel::OnClickManorMallBtn() {
  SCRIPTED(OnClickManorMallBtn);
  EventDispatcher::TriggerEvent(CrossManorEvents::CLOSE_CROSS_MANOR_PANEL, PanelName::CrossManorBoss);
  GameData::function_helper::OpenFunction(FunctionIdEnum::CrossManorMall);
}

}  // namespace ModuleCrossManor
