/*
 * Shows how far the kills have come towards the next boss challenge and starts it, by a tap or
 * automatically. Changes of the player run SetData, which decides whether the block is visible and
 * then refreshes it; events of kills and of the automatic mode refresh only their own part. The
 * automatic mode is kept in BossDataManager::IsOpenAutoBtn and not in the view, so the code that
 * changes it here repaints the button afterwards.
 */
#include "ui/hud/popups/ChallengeBossView.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/MainUIEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/instance/trialHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(ChallengeBossView)

using GameData::challenge_field_helper;

namespace {
BossDataManager& bossData() { return *ofPlayer<BossDataManager>(); }
int32_t killsSoFar() { return ofPlayer<CopyData>()->kill_num(); }
int32_t killsNeeded() { return challenge_field_helper::GetKillNeedNum(challenge_field_helper::nextChallenge()); }

Ref<KParticleExtend> makeButtonGlow(eng::Node& button, const std::string& name) {
  const auto glow = make<KParticleExtend>();
  glow->Init(&button, "Fx/UI/" + name + ".prefab", "image", name);
  // A glow stays off until a refresh finds a reason to play it.
  glow->Stop();
  return glow;
}
}  // namespace

// The refreshes use both glows without a null test, so this has to run before them.
void ChallengeBossView::OnCreate() {
  particle = makeButtonGlow(challenge_.node(), "fx_ui_bosstiaozhan");
  autoGlow_ = makeButtonGlow(auto_.node(), "fx_ui_zidongtiaozhan");
  autoGlow_->Position({13.5f, -2, 0});
  kills_->Value(0);
}

void ChallengeBossView::OnEnable() {
  hud::watchPlayer(this, {"level", "main_task_id", "main_boss_challege_id"}, &Self::SetData);
  listen(BossEvent::BossEvent_RefresMonsterKillNum, &Self::RefreshProgress);
  listen(BossEvent::BossEvent_RefreshAutoBtnState, &Self::RefreshAutoBtnByState);
  listen(MainUIEvents::SHOW_CHALLENGE_BOSS_GUIDE, &Self::onGuide);
  // The subscriptions report later changes only, so the present state is read at once. SetData
  // skips a hidden block; the call after it refreshes in either case.
  SetData();
  RefreshInfo();
}

void ChallengeBossView::OnDestroy() {
  // The glows exist only from OnCreate on, hence the test.
  for (const auto& glow : {particle, autoGlow_})
    if (glow) glow->OnDestroy();
}

// ---- The challenge

void ChallengeBossView::SetData() {
  SCRIPTED(SetData);
  Visible(challenge_field_helper::CanShowChallenView(challenge_field_helper::nextChallenge()));
  if (Visible()) RefreshInfo();
}

void ChallengeBossView::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  RefreshProgress();
  CheckShowAutoBtn();
}

void ChallengeBossView::RefreshProgress() {
  SCRIPTED(RefreshProgress);
  kills_->Value(hud::fraction(killsSoFar(), killsNeeded()));
  if (!IsMeetKillNum()) {
    challenge_->SetButtonActive();
    return particle->Stop();
  }

  challenge_->SetButtonDisable(true);
  particle->Play(true, true);
  // The automatic challenge needs more kills than the boss does: with 40 needed, the 40th starts
  // the glow and the 41st calls for the boss.
  if (killsSoFar() > killsNeeded() && bossData().IsOpenAutoBtn) bossData().CheckCanGoBoss();
}

bool ChallengeBossView::IsMeetKillNum() const {
  SCRIPTED(IsMeetKillNum);
  // A need of 0 counts as not met; without the first test, 0 kills of 0 would pass.
  return killsNeeded() > 0 && killsSoFar() >= killsNeeded();
}

void ChallengeBossView::OnClickChallengeBtn() {
  SCRIPTED(OnClickChallengeBtn);
  if (IsMeetKillNum()) return bossData().CheckCanGoBoss();
  // Before enough kills are made, a tap opens the tip panel instead of going to the boss.
  ExtensionUtil::Show(PanelName::ChallengeBossTip);
}

// ---- Challenging automatically

void ChallengeBossView::CheckShowAutoBtn() {
  SCRIPTED(CheckShowAutoBtn);
  // The limit itself is enough: at a limit of 50, level 50 shows the button.
  auto_.show(PlayerAvatar::Player()->level() >= GameData::global_params_helper::GetMainlineAutoBtnLevelLimit());
  RefreshAutoBtnByState();
}

// Paints the stored mode and changes nothing in it, so it can be called at any time after
// OnCreate.
void ChallengeBossView::RefreshAutoBtnByState() {
  SCRIPTED(RefreshAutoBtnByState);
  if (bossData().IsOpenAutoBtn) {
    auto_->SetButtonActive();
    autoGlow_->Play(true);
  } else {
    auto_->SetButtonDisable(true);
    autoGlow_->Stop();
  }
}

void ChallengeBossView::RefreshAutoBtn() {
  SCRIPTED(RefreshAutoBtn);
  // Acts only if the last result is false while the automatic mode is on; otherwise the mode stays
  // as it is.
  if (bossData().LastChallenBossResult() || !bossData().IsOpenAutoBtn) return;
  bossData().IsOpenAutoBtn = false;
  RefreshAutoBtnByState();
}

void ChallengeBossView::OnClickAutoBtn() {
  SCRIPTED(OnClickAutoBtn);
  // The mode is switched first, since the repaint and the test below read the new value.
  bossData().IsOpenAutoBtn = !bossData().IsOpenAutoBtn;
  RefreshAutoBtnByState();
  // Switching on calls for the boss at once, without waiting for the next kill. The kills are not
  // tested here.
  if (bossData().IsOpenAutoBtn) bossData().CheckCanGoBoss();
}

// ---- The guide

void ChallengeBossView::onGuide(bool isShown) {
  if (isShown) return ShowGuideFx();
  HideGuideFx();
}

void ChallengeBossView::ShowGuideFx() {
  SCRIPTED(ShowGuideFx);
  // The finger is tied to the challenge button; OnDisable takes it away even if no event does.
  finger_.show(challenge_.node(), {-90, -30});
}

void ChallengeBossView::HideGuideFx() {
  SCRIPTED(HideGuideFx);
  finger_.hide();
}

}  // namespace ModuleMainUI
