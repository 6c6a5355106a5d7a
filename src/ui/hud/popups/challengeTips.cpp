/*
 * Fills two cards about bosses that share a figure, a button and the table row in _cfg. The first
 * looks up the next challenge by itself and follows the number of kills; the second takes its row
 * from the caller and compares it with the player's finished challenge. SetData must set _cfg
 * before RefreshInfo, which does nothing without it. The figure is loaded on each refresh and
 * cleared on closing.
 */
#include "ui/hud/popups/challengeTips.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "events/BossEvent.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/CopyData.h"
#include "kernel/Method.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/trialHelpers.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(ChallengeCardPanel, ChallengeBossTipPanel, ChallengeBossPhantomTipsPanel)

using GameData::challenge_field_helper;

// Reads _cfg without a check, so callers must have tested it.
void ChallengeCardPanel::showBoss() {
  figure_->LoadBossModel(GameData::monster_helper::GetMonsterModel(_cfg->monster_id(), true, true));
}

void ChallengeCardPanel::OnClose() {
  SCRIPTED(OnClose);
  figure_->ClearModelGameObject();
  BasePanel::OnClose();
}

// ---- The next challenge

void ChallengeBossTipPanel::OnCreate() {
  UIManager::Instance()->EnablePanelCanvas(PanelName::ChallengeBossTip);
  node().add<ReorderUISortingOrder>();
  description_->align(int32_t(TextAlignment::MiddleCenter));
  demand_->align(int32_t(TextAlignment::MiddleCenter));
}

void ChallengeBossTipPanel::OnEnable() { listen(BossEvent::BossEvent_RefresMonsterKillNum, &Self::RefreshKillNum); }

void ChallengeBossTipPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UIManager::Instance()->EnablePanelCanvas(PanelName::ChallengeBossTip);
  // Looked up at each SetData, since the next challenge changes as the player advances.
  _cfg = challenge_field_helper::GetConfig(challenge_field_helper::nextChallenge());
  RefreshInfo();
  BasePanel::SetData(data);
}

void ChallengeBossTipPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  constexpr int32_t kSlayMonstersText = 41110, kFollowQuestText = 41205;
  if (!_cfg) return;
  // The quest decides whether the button can be used. The number of kills changes only the texts,
  // in RefreshKillNum.
  if (challenge_field_helper::IsMeetTaskNeed(challenge_field_helper::nextChallenge())) {
    description_->text(ExtensionUtil::ToLanguage(kSlayMonstersText));
    challenge_->SetButtonActive();
  } else {
    description_->text(ExtensionUtil::ToLanguage(kFollowQuestText));
    challenge_->SetButtonDisable(true);
  }

  title_->text(ExtensionUtil::ToLanguage(GameData::instance_helper::GetName(_cfg->copy_instace())));
  showBoss();
  // Kept apart from the rest, so that the event for a new kill can update the numbers without
  // loading the figure again.
  RefreshKillNum();
}

void ChallengeBossTipPanel::RefreshKillNum() {
  SCRIPTED(RefreshKillNum);
  if (!_cfg) return;
  const int32_t kills = ofPlayer<CopyData>()->kill_num(), needed = _cfg->kill_need();
  const bool isEnough = kills >= needed;
  // The count shown stops at the goal: with 10 needed, 7 kills give 7 of 10, and 12 kills give 10
  // of 10.
  demand_->text(ExtensionUtil::ToLanguage(isEnough ? 41104 : 41105, std::min(kills, needed), needed));
  challengeLabel_->text(ExtensionUtil::ToLanguage(isEnough ? 41103 : 41102));
}

void ChallengeBossTipPanel::OnChallengeClick() {
  SCRIPTED(OnChallengeClick);
  if (!_cfg) return;
  // BossDataManager takes over from here, and the card closes whatever comes of it.
  ofPlayer<BossDataManager>()->CheckCanGoBoss();
  ClosePanel();
}

// ---- Any challenge

void ChallengeBossPhantomTipsPanel::OnCreate() {
  constexpr int32_t kTitleText = 26003;
  title_->text(ExtensionUtil::ToLanguage(kTitleText));
  beatenMark_.node().add<ReorderUISortingOrder>();
}

void ChallengeBossPhantomTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // Calls without data keep the row from before, so the card can be refreshed without passing it
  // again.
  if (!data.isNone()) _cfg = cast<GameData::challenge_field>(data.object());
  if (!_cfg) eng::error("ChallengeBossPhantomTipsPanel    _cfg == null,请查找原因！");
  RefreshInfo();
  BasePanel::SetData(data);
}

void ChallengeBossPhantomTipsPanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  if (!_cfg) return;
  challengeLabel_->text(ExtensionUtil::ToLanguage(isBeaten() ? 26004 : 26001));
  beatenMark_.show(isBeaten());
  showBoss();
}

void ChallengeBossPhantomTipsPanel::OnChallengeClick() {
  SCRIPTED(OnChallengeClick);
  // The button closes the card of a beaten boss. For another boss the click does nothing here.
  if (_cfg && isBeaten()) ClosePanel();
}

bool ChallengeBossPhantomTipsPanel::isBeaten() const {
  // Needs a row in _cfg, which both callers test first. The ids must be equal: with a finished
  // challenge of 12, the row with id 12 counts as beaten.
  return int32_t(PlayerAvatar::Player()->finish_challege_id) == _cfg->id();
}

}  // namespace ModuleMainUI
