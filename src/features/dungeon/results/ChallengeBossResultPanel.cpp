/*
 * Fills the two views that end a boss challenge and sends out what follows from them. Victory
 * plays its sound at once in RefreshData and compares the experience bonus before and after.
 * Defeat waits for ResetSoundEnd before it plays its own, and on closing may point at another
 * function on the main interface. Both views close the panel first and raise AUTO_FIX_TASK
 * afterwards.
 */
#include "features/dungeon/results/ChallengeBossResultPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TimerHeap.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "events/MainUIEvents.h"
#include "events/TaskEvent.h"
#include "kernel/numbers.h"
#include "tables/combat/skillBarHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleCopy {
using GameData::challenge_field_helper;
using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::instance_helper;

DESCRIBE(ChallengeCopyResultSuccessView, ChallengeCopyResultFailView, ChallengeBossResultPanel)

namespace {
constexpr int32_t kSoundOfVictory = 1, kSoundOfDefeat = 2;

std::string inTenthsOfPercent(float percent) {
  // Scales by ten, rounds and scales back, which leaves one decimal: 12.34 becomes 123.4, then
  // 123, and is shown as 12.3%.
  return fmt("{0}%", float(roundEven<double>(double(percent) * 10) / 10));
}
}  // namespace

void ChallengeBossResultPanel::onChallengeDecided() {
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_RefreshAutoBtnState);
}

// ---- victory

void ChallengeCopyResultSuccessView::RefreshData(int32_t missionId) {
  SCRIPTED(RefreshData, missionId);
  // Stored before the rest, because RefreshExtraInfo reads the chapter from it.
  _missionId = missionId;
  RefreshBtn();
  RefreshExtraInfo();
  EventDispatcher::TriggerEvent(MainUIEvents::PlayTimeLimitActivitySound, kSoundOfVictory,
                                instance_helper::GetChapterType(missionId));
}

void ChallengeCopyResultSuccessView::RefreshBtn() {
  SCRIPTED(RefreshBtn);
  // An id below 1 means that no instance follows, and only then is this button shown.
  leave_.show(nextInstance() < 1);
}

void ChallengeCopyResultSuccessView::RefreshExtraInfo() {
  SCRIPTED(RefreshExtraInfo);
  constexpr int32_t kFirstOfSeason = 1001;
  glow_->Play(true, true);
  skill_->SetIcon(GameData::passive_spell_helper::GetIconId(global_params_helper::GetExpSkillId()));
  // For other chapters the method ends here, and the comparison is neither shown nor filled.
  if (instance_helper::GetChapterType(_missionId) != ChapterType::MirroringCopy) return;
  const int32_t won = challenge_field_helper::lastChallengeWon();
  bonus_.show(true);
  // The former bonus is that of the id before. The first challenge has none, in the season or
  // outside it: winning 5 compares 4 with 5, while winning 1001 starts from 0% and doesn't ask for
  // the bonus of 1000.
  before_->text(inTenthsOfPercent(won <= 1 || won == kFirstOfSeason ? 0 : expBonusOf(won - 1)));
  after_->text(inTenthsOfPercent(expBonusOf(won)));
}

void ChallengeCopyResultSuccessView::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  glow_->Stop();
  closePanel();
  EventDispatcher::TriggerEvent(TaskEvent::AUTO_FIX_TASK);
  // When the next challenge can't be shown, ChallengeEnd opens after this panel has been closed.
  if (!challenge_field_helper::CanShowChallenView(challenge_field_helper::nextChallenge()))
    ExtensionUtil::Show(PanelName::ChallengeEnd);
}

// ---- defeat

void ChallengeCopyResultFailView::OnCreate() {
  constexpr int32_t kStrongerIcon = 2095;
  icon_->SetIcon(kStrongerIcon);
}

// The sounds are reset when he is back in the field; one that began before would be cut off.
void ChallengeCopyResultFailView::OnEnable() {
  ResultView::OnEnable();
  listen(CopyEvents::ResetSoundEnd, &Self::PlaySound);
}

void ChallengeCopyResultFailView::PlaySound() {
  SCRIPTED(PlaySound);
  EventDispatcher::TriggerEvent(MainUIEvents::PlayTimeLimitActivitySound, kSoundOfDefeat,
                                int32_t(ChapterType::MirroringCopy));
}

void ChallengeCopyResultFailView::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  constexpr int32_t kBossHunt = 75, kBossHuntOfSeason = 30031;
  closePanel();
  const int32_t next = challenge_field_helper::nextChallenge();
  const bool isSeason = GameOfTheSeasonManager::IsInSeason();
  // The season has its own range of challenges that call for advice, and its own function to point
  // at.
  const bool needsAdvice = isSeason ? global_params_helper::IsInSeasonChallengeBossNoticeRange(next)
                                    : global_params_helper::IsInChallengeBossNoticeRange(next);
  // The advice is given on the main interface, so it is dropped if that isn't showing once this
  // panel has closed.
  if (needsAdvice && PanelManager::Instance()->IsPanelShowing(PanelName::MainUIField))
    pointAt(isSeason ? kBossHuntOfSeason : kBossHunt);
  EventDispatcher::TriggerEvent(TaskEvent::AUTO_FIX_TASK);
}

void ChallengeCopyResultFailView::pointAt(int32_t functionId) {
  constexpr int32_t kAdviceText = 41109;
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, functionId);
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_MSGBOX, functionId, kAdviceText);
  // A timer from an earlier defeat is removed before its id is overwritten, or both could raise
  // CHECK_CLICK; 0 means that none was ever set.
  if (timer_end_id != 0) TimerHeap::DelTimer(timer_end_id);
  // The function's id is captured by value and the view isn't captured, so the callback can run
  // after the view is gone.
  timer_end_id = TimerHeap::AddTimer(
      500, 0, [functionId] { EventDispatcher::TriggerEvent(MainUIEvents::CHECK_CLICK, functionId); });
}

}  // namespace ModuleCopy
