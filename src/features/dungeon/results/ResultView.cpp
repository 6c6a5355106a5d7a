/*
 * Runs the countdown of a result view and decides where it leads. When time is up, a played floor
 * in the tower goes on to the next instance, while other victories leave as if the button had been
 * pressed. Both ways end in closePanel, which stops the countdown.
 */
#include "features/dungeon/results/ResultView.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/effects/KParticle.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleCopy {

DESCRIBE(ResultView, VictoryView)

void ResultView::OnEnable() {
  constexpr int32_t kClosesInText = 53010;
  // The division drops fractions: 10000 gives 10 seconds, and the countdown starts from 9.
  const auto seconds = int32_t(GameData::global_params_helper::GetAutoCloseCopyResultPanelTime() / 1000);
  const auto showTime = [this](int32_t left) { timeLeft_->text(ExtensionUtil::ToLanguage(kClosesInText, left)); };
  timeLeft_.node().renewed = true;  // nobody needs to read it before he taps "Sweep again" once more
  untilClosed_.start(seconds - 1, showTime, [this] { onTimeUp(); });
}

void ResultView::closePanel() {
  // Stopped first, so that onTimeUp cannot act for a panel that is already closed.
  untilClosed_.stop();
  ExtensionUtil::Close(panelIdAround(node()));
}

void VictoryView::onTimeUp() {
  const bool climbs =
      GameSceneManager::GetInstance()->IsInZodiVezuzurUvazi() && copyResultType == CopyResultType::CopyFinish;
  // Once leaving is under way, no further floor may be requested.
  if (climbs && !MissionManager::Instance()->isLeaving())
    EnterNextInstance();
  else
    OnClosePanel();
}

// He is not asked whether to leave as long as the result is shown, so the panel closes last.
void VictoryView::EnterNextInstance() {
  SCRIPTED(EnterNextInstance);
  if (nextInstance() > 0)
    MissionManager::Instance()->RequsetEnterMission(nextInstance(), false);
  else
    quitTowerAfterFloor();
  EventDispatcher::TriggerEvent(CopyEvents::CLOSE_COPY_PANEL);
  closePanel();
}

int32_t VictoryView::nextInstance() const { return GameData::instance_helper::GetNextInstId(_missionId); }

void VictoryView::quitTowerAfterFloor() const {
  // A sweep was not played on a floor, so it must not end the mission.
  if (GameSceneManager::GetInstance()->IsInZodiVezuzurUvazi() && copyResultType == CopyResultType::CopyFinish)
    MissionManager::Instance()->RequestQuitMission();
}

float VictoryView::expBonusOf(int32_t challenge) {
  // Challenge 0 stands before the first one, and returning here avoids looking up a config for it.
  if (challenge < 1) return 0;
  const int32_t effect = GameData::challenge_field_helper::GetConfig(challenge)->passive_skil_effect();
  return GameData::percentOf((*GameData::attri_effect_helper::GetAttributeValueList(effect))[0]);
}

}  // namespace ModuleCopy
