/*
 * Overlays a trial run with its floor, monster count, waves left and a banner that fades in and
 * out when a wave begins. Events from the run's data redraw single texts, and RefreshInfo redraws
 * them all. The tips are rewritten on a timer, because the floors to be skipped depend on the time
 * spent. The banner is a small state machine: ShowRefreshAnimation starts it, update moves it
 * through its phases, and ResetAnimationData ends it.
 */
#include "features/dungeon/overlays/ArtisanGodBattlePanel.h"

#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

namespace ModuleCopy {
using GameData::artisan_trial_floor_helper;
using GameData::global_params_helper;
using GameData::instance_helper;

DESCRIBE(ArtisanGodBattlePanel)

void ArtisanGodBattlePanel::OnCreate() {
  tips_->text(instance_helper::GetInstanceTips(instanceId()));
  unusedMonsters_.show(false);
  unusedWaves_.show(false);
  setOpacity(0);
}

void ArtisanGodBattlePanel::OnEnable() {
  listen(CopyEvents::REFRESH_WEAVES, &Self::RefreshWeaves);
  listen(CopyEvents::SHOW_ANIMATOION_ON_REFRESH_WEAVES, &Self::ShowRefreshAnimation);
  listen(CopyEvents::REFRESH_MONSTER_NUM, &Self::RefreshMonsterNum);
  listen(CopyEvents::REFRESH_ARTISANGOD_CURRENT_FLOOR, &Self::RefreshCurrentFloor);
}

void ArtisanGodBattlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // A wave that is already under way gets its banner on showing, since its event may have come
  // before the panel listened.
  if (ofPlayer<CopyData>()->current_weave() > 0) ShowRefreshAnimation();
  InstanceOverlay::OnShow(data);
}

void ArtisanGodBattlePanel::OnClose() {
  SCRIPTED(OnClose);
  ResetAnimationData();
  InstanceOverlay::OnClose();
}

void ArtisanGodBattlePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  RefreshMonsterNum();
  RefreshCurrentFloor();
}

void ArtisanGodBattlePanel::RefreshMonsterNum() {
  SCRIPTED(RefreshMonsterNum);
  constexpr int32_t kMonstersText = 67015;
  monsters_->text(ExtensionUtil::ToLanguage(kMonstersText, ofPlayer<CopyData>()->monster_nums()));
}

void ArtisanGodBattlePanel::RefreshCurrentFloor() {
  SCRIPTED(RefreshCurrentFloor);
  constexpr int32_t kFloorText = 67023;
  const auto run = ofPlayer<CopyData>();
  if (!run->pbnowfl()) return;
  name_->text(ExtensionUtil::ToLanguage(kFloorText, instance_helper::GetInstanceName2(instanceId()), run->now_floor()));
  // The timer keeps the countdown in the tips moving between events. The waves are redrawn as
  // well, because their maximum depends on the floor.
  startTimer(0, 1000, &Self::RefreshInstanceDesc);
  RefreshWeaves();
}

void ArtisanGodBattlePanel::RefreshWeaves() {
  SCRIPTED(RefreshWeaves);
  constexpr int32_t kWavesLeftText = 67016, kWaveText = 67026;
  const auto run = ofPlayer<CopyData>();
  if (!run->pbnowfl()) return;
  // Widening to 64 bits before subtracting lets the result go below 0, which is then shown as 0:
  // with 5 waves at most, wave 2 leaves 3 and wave 6 leaves 0.
  const int64_t left = int64_t(artisan_trial_floor_helper::GetMaxWeaves(run->now_floor())) - run->current_weave();
  wavesLeft_->text(ExtensionUtil::ToLanguage(kWavesLeftText, std::max<int64_t>(left, 0)));
  bannerText_->text(ExtensionUtil::ToLanguage(kWaveText, run->current_weave()));
}

void ArtisanGodBattlePanel::RefreshInstanceDesc() {
  SCRIPTED(RefreshInstanceDesc);
  constexpr int32_t kSkipsText = 67019, kNoSkipText = 67020;
  const auto run = ofPlayer<CopyData>();
  if (!run->pbnowfl()) return;
  // pass_time is carried forward by the time since run->realTime: 30 seconds reported 12.4 seconds
  // ago make 42.
  const auto elapsed = roundEven<int32_t>(eng::realTime() - run->realTime + float(run->pass_time()));
  int32_t floors = 0, secondsLeft = 0;
  artisan_trial_floor_helper::GetFloorNext(run->now_floor(), elapsed, floors, secondsLeft);

  const std::string tips = instance_helper::GetInstanceTips(instanceId());
  // A negative floor count means no hint, just the tips. Zero shows the text without a skip, and a
  // positive count names the target floor, capped at the last: floor 98 plus 3 with a maximum of
  // 100 gives 100.
  if (floors < 0) return tips_->text(tips);
  const int64_t target =
      std::min<int64_t>(int64_t(run->now_floor()) + floors, artisan_trial_floor_helper::GetMaxFloor());
  const std::string hint = floors > 0 ? ExtensionUtil::ToLanguage(kSkipsText, secondsLeft, target)
                                      : ExtensionUtil::ToLanguage(kNoSkipText, secondsLeft);
  tips_->text(fmt("{0}\n\n{1}", tips, hint));
}

// ---- the banner

void ArtisanGodBattlePanel::ShowRefreshAnimation() {
  SCRIPTED(ShowRefreshAnimation);
  // Resetting first lets a wave that begins during the banner restart it from fully transparent.
  ResetAnimationData();
  beginPhase(FADE_PHASE::FADE_IN);
}

void ArtisanGodBattlePanel::ResetAnimationData() {
  SCRIPTED(ResetAnimationData);
  beginPhase(FADE_PHASE::FADE_NOT_START);
  setOpacity(0);
}

void ArtisanGodBattlePanel::update() {
  switch (phase_) {
    case FADE_PHASE::FADE_IN: {
      const float share = shareOfPhase(global_params_helper::artisan_trial_show_time_fade_in());
      setOpacity(share);
      if (share == 1) beginPhase(FADE_PHASE::FADE_REMAIN);
      break;
    }
    case FADE_PHASE::FADE_REMAIN:
      if (shareOfPhase(global_params_helper::artisan_trial_show_time_fade_remain()) == 1)
        beginPhase(FADE_PHASE::FADE_OUT);
      break;
    case FADE_PHASE::FADE_OUT: {
      const float share = shareOfPhase(global_params_helper::artisan_trial_show_time_fade_out());
      setOpacity(1 - share);
      if (share == 1) ResetAnimationData();
      break;
    }
  }
}

void ArtisanGodBattlePanel::beginPhase(int32_t phase) {
  phase_ = phase;
  // Each phase measures its share from this moment, so change phases through beginPhase and not by
  // setting phase_ alone.
  phaseBegan_ = eng::realTimeD();
}

float ArtisanGodBattlePanel::shareOfPhase(float seconds) const {
  const auto passed = float(eng::realTimeD() - phaseBegan_);
  // A finished phase gives exactly 1, which update compares against; 0.5 of 2 seconds gives 0.25.
  // A duration of 0 counts as finished at once and is not divided by.
  return passed >= seconds ? 1 : passed / seconds;
}

void ArtisanGodBattlePanel::setOpacity(float opacity) {
  bannerLeft_->alpha(opacity);
  bannerRight_->alpha(opacity);
  bannerText_->alpha(opacity);
}

}  // namespace ModuleCopy
