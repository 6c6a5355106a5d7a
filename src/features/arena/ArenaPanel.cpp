/*
 * Shows the player's place, force and remaining challenges beside a list of opponents from which
 * he chooses one. Showing the panel sends a request; the answers reach it as events, upon which
 * the update methods read ArenaDataManager again. A challenge runs from the choice in the list
 * through the battle view, which sends the request, to the result view, which the result event
 * opens.
 */
#include "features/arena/ArenaPanel.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ArenaEvents.h"
#include "features/arena/ArenaDataManager.h"
#include "features/arena/ArenaManager.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleArena {

DESCRIBE(ArenaPlayerItem, ArenaPanel)

using GameData::function_helper;

// ---- an opponent

void ArenaPlayerItem::OnCreate() {
  node().getOrAdd<KButtonHitArea>();  // taps beside its parts choose him, too
  model_->SetModleDragable(false);
}

void ArenaPlayerItem::Refresh() {
  number_->SetNumber(record()->ranking);
  number_->RecalculateSize();
  // The number goes a quarter of its width to the left of the middle between both pictures: with
  // pictures at 0 and 100 and a width of 40, x becomes 50 - 10 = 40. The width is read after
  // RecalculateSize, so that it belongs to the number just set.
  const float middle = (before_.node().localPos().x + behind_.node().localPos().x) / 2;
  const Vec3 at = number_.node().localPos();
  number_.node().localPos({middle - number_.node().makeRect().width() / 4, at.y, at.z});
  name_->text(nameOf(*record()));
  force_->text(forceOf(*record()));
  // Vocation 0 means that there is no dress to show. The model is cleared then, or the one of an
  // earlier record could remain.
  if (const AvatarDress dress = dressOf(*record()); dress.vocation != 0)
    model_->ShowAvatar(dress);
  else
    model_->ClearModelGameObject();
}

// ---- the panel

void ArenaPanel::OnCreate() {
  constexpr int32_t kArena = 103;
  window_->ScrollRect()->vertical = false;
  listAt_ = window_.node().localPos();
  close_->setFeature(kArena);
  battle_.show(false);
  result_.show(false);
  rankRewards_.show(false);
  purchase_.show(false);
}

void ArenaPanel::OnEnable() {
  // Enabling the panel again within the pause must not free the button early: _clickRefreshTime is
  // kept while the panel is closed, and the button, label and countdown are set up from it.
  showPause();
  listen(ArenaEvents::UPDATE_ARENA_INFO, &ArenaPanel::UpdateArenaInfo);
  listen(ArenaEvents::UPDATE_ARENA_PLAYER_LIST, &ArenaPanel::UpdatePlayerList);
  listen(ArenaEvents::UPDATE_ARENA_CHALLENGE_TIME, &ArenaPanel::UpdateChallengeTime);
  listen(ArenaEvents::UPDATE_ARENA_CHALLENGE_RESULT, &ArenaPanel::UpdateChallengeResult);
  watchPlayer(*this, "fight_force", bind(this, &ArenaPanel::UpdateMyBattle));
}

void ArenaPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  ArenaManager::Instance()->RequireArenaInfo();
  BasePanel::OnShow(data);
}

void ArenaPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  // The player's own force doesn't come from ArenaDataManager, so it is shown at once, while his
  // place and his challenges wait for the answer.
  UpdateMyBattle();
  BasePanel::SetData(data);
}

// The models are drawn above everything: while the panel is covered they stand far outside. A challenge that hasn't
// gone out yet is given up.
void ArenaPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  BasePanel::DisableCanvas();
  window_.node().localPos({10000, 10000, 0});
  battle_.show(false);
}

void ArenaPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  window_.node().localPos(listAt_);
}

void ArenaPanel::UpdateMyBattle() {
  SCRIPTED(UpdateMyBattle);
  constexpr int32_t kForce = 53107;
  myForce_->text(ExtensionUtil::ToLanguage(kForce, ownForce()));
}

void ArenaPanel::UpdateArenaInfo() {
  SCRIPTED(UpdateArenaInfo);
  UpdatePlayerList();
  UpdateChallengeTime();
  UpdateMyRank();
}

void ArenaPanel::UpdatePlayerList() {
  SCRIPTED(UpdatePlayerList);
  // The old choice need not be in the new list. Without this line the challenge button could still
  // send him against an opponent who is no longer shown.
  _selectedChallenger = nullptr;
  opponents_->Fill<ArenaPlayerItem>(arena().PlayerList);
}

void ArenaPanel::UpdateChallengeTime() {
  SCRIPTED(UpdateChallengeTime);
  constexpr int32_t kLeft = 53130;
  challengesLeft_->text(ExtensionUtil::ToLanguage(kLeft, arena().LeftTime));
}

void ArenaPanel::UpdateMyRank() {
  SCRIPTED(UpdateMyRank);
  constexpr int32_t kPlace = 53106;
  myPlace_->text(ExtensionUtil::ToLanguage(kPlace, arena().MyRank));
}

// The next challenge needs a new choice: he himself may hold the place of his opponent by now.
void ArenaPanel::UpdateChallengeResult(const Ref<PbArenaChallengeResp>& result) {
  SCRIPTED(UpdateChallengeResult, result);
  _selectedChallenger = nullptr;
  // Takes the mark off the list as well, so that it agrees with _selectedChallenger;
  // OnSelectedPlayerChanged reads an index below 0 as no choice.
  opponents_->SelectedIndex(-1);
  battle_.show(false);
  result_.show(true);
  result_->SetData(result);
}

void ArenaPanel::OnSelectedPlayerChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedPlayerChanged, list, index);
  const auto* item = index < 0 ? nullptr : cast<ArenaPlayerItem>(opponents_->Item(index));
  _selectedChallenger = item ? item->record() : nullptr;
}

void ArenaPanel::OnClickHonorMallBtn() {
  SCRIPTED(OnClickHonorMallBtn);
  constexpr int32_t kHonourMall = 69;
  ExtensionUtil::Show(PanelName::Mall, function_helper::GetFunction(kHonourMall));
}

void ArenaPanel::OnClickRankAwardBtn() {
  SCRIPTED(OnClickRankAwardBtn);
  rankRewards_.show(true);
}

void ArenaPanel::OnClickBuyTimeBtn() {
  SCRIPTED(OnClickBuyTimeBtn);
  purchase_.show(true);
}

void ArenaPanel::OnClickChallengeBtn() {
  SCRIPTED(OnClickChallengeBtn);
  constexpr int32_t kChooseOne = 33400, kNoneLeft = 33401;
  // The order decides the tip: with neither a choice nor a challenge left, he is told to choose
  // first. Both tests must come before the battle view, which sends the request by itself when its
  // countdown ends.
  if (!_selectedChallenger) return SystemInfoManager::Instance()->Show(kChooseOne, {});
  if (arena().LeftTime <= 0) return SystemInfoManager::Instance()->Show(kNoneLeft, {});
  battle_.show(true);
  battle_->SetData(_selectedChallenger);
}

// Once every few seconds.
void ArenaPanel::OnClickChangePlayerBtn() {
  SCRIPTED(OnClickChangePlayerBtn);
  constexpr uint32_t kPause = 5;
  if (secondsUntil(_clickRefreshTime) > 0) return;
  // Counted on the server's clock: a click at second 100 sets 105, and further clicks are ignored
  // until then. It must be set before showPause, which reads it.
  _clickRefreshTime = uint32_t(Global::serverTimeStampSecond()) + kPause;
  ArenaManager::Instance()->RequireRefreshAreanPlayerInfo();
  showPause();
}

void ArenaPanel::showPause() {
  constexpr int32_t kChange = 53108, kWait = 53125;
  const auto allowChange = [this] {
    change_->SetButtonActive();
    changeLabel_->text(ExtensionUtil::ToLanguage(kChange));
  };
  if (secondsUntil(_clickRefreshTime) < 1) return allowChange();
  change_->SetButtonDisable(false);
  // Each second rewrites the label, and the end runs the same allowChange as the early return
  // above, so both ways leave the button in the same state.
  untilChange_.startUntil(
      _clickRefreshTime, [this](int32_t seconds) { changeLabel_->text(ExtensionUtil::ToLanguage(kWait, seconds)); },
      allowChange);
}

}  // namespace ModuleArena
