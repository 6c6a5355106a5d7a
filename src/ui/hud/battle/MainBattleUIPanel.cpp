/*
 * Runs the parts of the battle panel that don't depend on the dungeon: the pulse of low health,
 * the pick-up bar and the wait for a revival. pulsesFrom_ is empty and dropId_ is 0 while their
 * part is idle, and the code tests them before it starts or ends anything. A pick-up ends through
 * DoingAfterReadBar or BreakShowPinkingItemReadBar, and both clear it in ResetData. The wait
 * counts secondsToWait_ down and hides itself at the end.
 */
#include "ui/hud/battle/MainBattleUIPanel.h"

#include "combat/drops/DropItemManager.h"
#include "combat/drops/EntityDropItemClient.h"
#include "combat/drops/EntityDropItemServer.h"
#include "engine/time.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/item/item_helper.h"
#include "tables/system/ParamCells.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(MainBattleUIPanel)

void MainBattleUIPanel::OnCreate() {
  lowHealth_->hit = false;
  ResetLittleBloodEffect();
  waitSeconds_->Init("Container_shuzi", "Image_daojishi");
  for (const auto* group : {&pickUp_, &wait_, &expSpeed_}) group->show(false);
  prepareDungeonParts();
}

void MainBattleUIPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, &Self::ShowPinkingItemReadBar);
  listen(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, &Self::BreakShowPinkingItemReadBar);
  listen(MainUIEvents::REFRESH_EXP_SPEED, &Self::RefreshExpSpeed);
  hud::watchPlayer(this, {"cur_hp", "max_hp"}, &Self::LittleBloodEffect);
  listenForDungeons();
  SetData(data);
  // Health may already be low when the panel opens, with no change to report it.
  if (Optimized) LittleBloodEffect();
  BasePanel::OnShow(data);
}

void MainBattleUIPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshInfo();
  BasePanel::SetData(data);
}

void MainBattleUIPanel::OnClose() {
  SCRIPTED(OnClose);
  bossEffect_->Stop();
  // The break needs the player; ResetData below clears the bar even without him.
  if (PlayerAvatar::Player()) BreakShowPinkingItemReadBar(false);
  ResetData();
  BasePanel::OnClose();
}

void MainBattleUIPanel::RefreshExpSpeed(int64_t exp) { SCRIPTED(RefreshExpSpeed, exp); }

// ---- Low health

void MainBattleUIPanel::LittleBloodEffect() {
  SCRIPTED(LittleBloodEffect);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  // 150 of 1000 pulses, 250 doesn't. A running pulse isn't started again, or each loss of health
  // would throw it back to full brightness.
  if (player->max_hp <= 0 || hud::fraction(player->cur_hp, player->max_hp) > 0.2f)
    ResetLittleBloodEffect();
  else if (!pulsesFrom_)
    StartEffect();
}

void MainBattleUIPanel::StartEffect() {
  SCRIPTED(StartEffect);
  pulsesFrom_ = eng::realTimeD();
  lowHealth_->alpha(1);
  lowHealth_.show(true);
}

void MainBattleUIPanel::ResetLittleBloodEffect() {
  SCRIPTED(ResetLittleBloodEffect);
  pulsesFrom_.reset();
  lowHealth_->alpha(0);
  lowHealth_.show(!Optimized);
}

// It fades for a second, and comes back in the next.
void MainBattleUIPanel::update() {
  // Half a second in, |0.5 - 1| is 0.5 and the alpha 0.65; after one second it is at its lowest,
  // 0.3.
  if (pulsesFrom_) lowHealth_->alpha(lerp(0.3f, 1, float(std::abs(std::fmod(eng::realTimeD() - *pulsesFrom_, 2) - 1))));
}

// ---- Picking up

constexpr int32_t kPickUpStepMs = 100;

void MainBattleUIPanel::ShowPinkingItemReadBar(uint32_t dropItemId) {
  SCRIPTED(ShowPinkingItemReadBar, dropItemId);
  // A repeated event for the same drop must not start its bar anew. The exchange has by then
  // stored the new id, which the later steps work from.
  if (std::exchange(dropId_, dropItemId) == dropItemId) return;
  DropItemManager::Instance()->dropOfBar = dropItemId;
  SetReadBarTotalTime(dropItemId);
  PlayerAvatar::Player()->is_in_read_bar = true;
  pickedMs_ = 0;
  pickUp_.show(true);
  pickUpBar_->Value(0);
  startTimer(0, kPickUpStepMs, &Self::advancePickUp);
}

void MainBattleUIPanel::SetReadBarTotalTime(uint32_t dropItemId) {
  SCRIPTED(SetReadBarTotalTime, dropItemId);
  // The drop's own time goes before the one of its item type. If the id is no drop, pickUpMs_
  // keeps its last value, at first 2000.
  if (const auto drop = cast<EntityDropItemBase>(TessikWorld::GetEntity(dropItemId)))
    pickUpMs_ = drop->read_bar_time != 0 ? int32_t(drop->read_bar_time)
                                         : GameData::item_helper::GetReadBarTime(int32_t(drop->type_id()));
}

void MainBattleUIPanel::advancePickUp() {
  pickedMs_ += kPickUpStepMs;
  pickUpBar_->Value(hud::fraction(pickedMs_, pickUpMs_));
  // With 2000 ms to fill, the twentieth step gets here.
  if (pickedMs_ >= pickUpMs_) DoingAfterReadBar();
}

void MainBattleUIPanel::DoingAfterReadBar() {
  SCRIPTED(DoingAfterReadBar);
  const Ref<Entity> drop = TessikWorld::GetEntity(dropId_);
  PlayerAvatar::Player()->is_in_read_bar = false;
  // Before ResetData, because the break needs dropId_ and returns at once when it is 0.
  if (!drop) return BreakShowPinkingItemReadBar(true);
  ResetData();
  if (const auto own = cast<EntityDropItemClient>(drop)) own->DoingAfterReadBar(own->picking_eid);
  if (const auto servers = cast<EntityDropItemServer>(drop)) servers->DoingAfterReadBar();
}

void MainBattleUIPanel::BreakShowPinkingItemReadBar(bool sendtoserver) {
  SCRIPTED(BreakShowPinkingItemReadBar, sendtoserver);
  // ResetData sets dropId_ to 0, so the id is kept for the lookup and the request.
  const uint32_t id = dropId_;
  if (id == 0) return;
  ResetData();
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  const Ref<Entity> drop = TessikWorld::GetEntity(id);
  player->is_in_read_bar = false;
  // A client drop only has its picking_eid cleared. Otherwise the server is told when the caller
  // asks for it, or when the drop is gone.
  if (const auto own = cast<EntityDropItemClient>(drop))
    own->picking_eid = 0;
  else if (sendtoserver || !drop)
    player->RpcCall("break_picking_item_req", {id});
  player->SetLockDropItemId(0, false);
}

void MainBattleUIPanel::ResetTimer() {
  SCRIPTED(ResetTimer);
  stopTimer(&Self::advancePickUp);
}

void MainBattleUIPanel::ResetData() {
  SCRIPTED(ResetData);
  ResetTimer();
  // The drop is marked while dropId_ still names it.
  if (const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity(dropId_))) drop->isBarOver = true;
  dropId_ = DropItemManager::Instance()->dropOfBar = 0;
  pickUp_.show(false);
}

// ---- The wait for a revival. It runs on while the panel is closed.

void MainBattleUIPanel::RefreshReviveCountDown(bool show) {
  SCRIPTED(RefreshReviveCountDown, show);
  secondsToWait_ = GameData::ParamCells::number(GlobalParamId::relive_wait_time_i);
  // A parameter below 1 means no wait, even when show is true.
  wait_.show(show && secondsToWait_ >= 1);
  if (!wait_->activeSelf()) return ResetWaitTimer();
  SetWaitCountDown();
  SetLast();
  PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kFree);
}

void MainBattleUIPanel::SetWaitCountDown() {
  SCRIPTED(SetWaitCountDown);
  // A second start must not leave two countdowns running.
  ResetWaitTimer();
  if (secondsToWait_ < 1) return;
  countWait();
  repeat(&Self::countWait, 1, 1);
}

void MainBattleUIPanel::countWait() {
  if (secondsToWait_ < 1) return RefreshReviveCountDown(false);
  // Shows the number, then takes one off: from 3 it shows 3 at once, then 2 and 1, and the call
  // after that hides the wait.
  waitSeconds_->Refresh(secondsToWait_--);
}

void MainBattleUIPanel::ResetWaitTimer() {
  SCRIPTED(ResetWaitTimer);
  cancel(&Self::countWait);
}

void MainBattleUIPanel::SetLast() {
  SCRIPTED(SetLast);
  node().last();
  // Comes after the move, so that it works from the new order of the nodes.
  SortOrderedRenderAgent::RebuildAll();
}

}  // namespace ModuleMainUI
