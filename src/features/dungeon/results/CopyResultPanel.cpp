/*
 * Fills the victory and defeat faces of the dungeon result panel. A played result enters through
 * RefreshData, which derives buttons, pointing fingers and chapter lines from the mission id; a
 * sweep enters through RefreshDataWithMopUpReward and then takes the same path. The panel sets
 * copyResultType before either call, because the choice of buttons depends on it. Leaving closes
 * the panel first, and in the tower scene it can also ask MissionManager to quit the mission.
 */
#include "features/dungeon/results/CopyResultPanel.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {
using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::instance_helper;

DESCRIBE(CopyResultSuccessView, CopyResultFailView, CopyResultPanel)

void TrialResultLines::show(bool isTrial) const {
  constexpr int32_t kFloorText = 67024, kBonusText = 67025;
  block_.show(isTrial);
  if (!isTrial) return;
  const int32_t bonus = GameData::vip_sys_helper::GetAddRateByVipLevel(PlayerAvatar::Player()->vip_right_level());
  floor_->text(ExtensionUtil::ToLanguage(kFloorText, ofPlayer<CopyData>()->pbMissionReward()->star));
  bonus_->text(ExtensionUtil::ToLanguage(kBonusText, bonus));
}

// ---- victory

void CopyResultSuccessView::RefreshData(int32_t missionId) {
  SCRIPTED(RefreshData, missionId);
  // Stored before the three refreshes, since each of them reads it, RefreshBtn through
  // nextInstance().
  _missionId = missionId;
  RefreshBtn();
  UpdateParticle();
  RefreshExtraInfo();
}

void CopyResultSuccessView::RefreshDataWithMopUpReward(const Ref<PbMopUpReward>& reward) {
  SCRIPTED(RefreshDataWithMopUpReward, reward);
  // Kept before RefreshData runs, because RefreshBtn reads leave_times from it for a sweep.
  sweep_ = reward;
  RefreshData(int32_t(reward->mission_id));
}

void CopyResultSuccessView::RefreshBtn() {
  SCRIPTED(RefreshBtn);
  const bool goesOn = nextInstance() > 0, wasSwept = copyResultType == CopyResultType::CopyMopUp;
  leave_.show(goesOn);
  continue_.show(goesOn);
  // After a played mission the exit stands alone when no instance follows; otherwise leave_ and
  // continue_ take its place.
  leaveAlone_.show(!goesOn && !wasSwept);
  leaveSweep_.show(wasSwept);
  again_.show(wasSwept);
  if (!wasSwept) return;
  setUsable(*again_, sweep_->leave_times != 0);
}

void CopyResultSuccessView::UpdateParticle() {
  SCRIPTED(UpdateParticle);
  const auto pointIn = [this](const Ref<List<int32_t>>& instances, KParticle& finger) {
    // A finger left playing by an earlier mission has to stop when this one is not in its list.
    if (!ExtensionUtil::Contains(instances, _missionId)) return finger.Stop();
    finger.Play(true, true);
    finger.Position({-95, 0, 0});
  };
  pointIn(global_params_helper::GetShiLianContinueInstId(), *continueFinger_);
  pointIn(global_params_helper::GetShiLianExitInstId(), *leaveFinger_);
}

void CopyResultSuccessView::RefreshExtraInfo() {
  SCRIPTED(RefreshExtraInfo);
  constexpr int32_t kBonusGrewText = 41204;
  const int32_t chapter = instance_helper::GetChapterType(_missionId);
  const bool isTrial = chapter == ChapterType::ArtisanGodBattle, isChallenge = chapter == ChapterType::MirroringCopy;
  trial_.show(isTrial);
  challenge_.show(isChallenge);
  note_.show(!isTrial && !isChallenge);
  if (!isChallenge) return challengeBonus_->text("");
  const int32_t won = GameData::challenge_field_helper::lastChallengeWon();
  // Shows the bonus before and after this win: with 5 won, those of 4 and 5. With 1 or 0 won the
  // first is expBonusOf(0), which is 0.
  challengeBonus_->text(ExtensionUtil::ToLanguage(kBonusGrewText, expBonusOf(std::max(won, 1) - 1), expBonusOf(won)));
}

void CopyResultSuccessView::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  closePanel();
  quitTowerAfterFloor();
}

void CopyResultSuccessView::OnClickAgainBtn() {
  SCRIPTED(OnClickAgainBtn);
  EventDispatcher::TriggerEvent(CopyEvents::MOP_UP_COPY, _missionId);
  closePanel();
}

// ---- defeat

void CopyResultFailView::RefreshData(int32_t missionId) {
  SCRIPTED(RefreshData, missionId);
  trial_.show(instance_helper::GetChapterType(missionId) == ChapterType::ArtisanGodBattle);
}

void CopyResultFailView::OnClosePanel() {
  SCRIPTED(OnClosePanel);
  closePanel();
  // The result type needs no check here, as a sweep is shown by the victory view.
  if (GameSceneManager::GetInstance()->IsInZodiVezuzurUvazi()) MissionManager::Instance()->RequestQuitMission();
}

}  // namespace ModuleCopy
