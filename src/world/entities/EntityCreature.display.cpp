/*
 * Decides whether a creature can be seen and passes the answer on to its model, life bar,
 * billboard and ground marker. Several independent flags each hold one reason to hide it; their
 * setters store the flag and, where needed, call OnVisibleChanged, which refreshes the parts from
 * CanDisplay. The ground marker is found on the model or loaded, then kept in step with it. The
 * last part shows the creature as a locked target, with an effect on the model and a fitting hit
 * point display.
 */
#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXController.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/assets/Bundle.h"
#include "engine/layers.h"
#include "events/BattleUIEvents.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "tables/combat/monster_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/drama/DramaManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/entities/EntityMonsterBase.h"

// ---- the reasons not to be seen

void EntityCreature::visible(bool value) {
  if (value == visible_) return;
  // The comparison reads the old flags, so it has to come before the new value is stored. With
  // show_ off, switching visible changes nothing on screen and triggers no refresh, but the value
  // is kept for when show_ comes back.
  const bool isChanged = CheckVisibleChanged(value, show_);
  visible_ = value;
  if (isChanged) OnVisibleChanged();
}

void EntityCreature::show(bool value) {
  if (value == show_) return;
  const bool isChanged = CheckVisibleChanged(visible_, value);
  show_ = value;
  if (isChanged) OnVisibleChanged();
}

void EntityCreature::is_ignore_grass_rule(bool value) {
  if (std::exchange(is_ignore_grass_rule_, value) != value) OnVisibleChanged();
}

void EntityCreature::actorVisible(bool value) {
  if (std::exchange(actorVisible_, value) == value) return;
  // Only the model and its marker depend on this flag, so the bars are not refreshed.
  RefreshActorVisible();
  if (value && !actor()) CreateActor();
}

bool EntityCreature::deadVisible() const {
  GETTER(deadVisible);
  return _deadVisible;
}
// Appearing takes effect at once, while disappearing waits for a timer so that the body stays for
// a while. The flag itself changes immediately, so any other refresh during the wait already hides
// the creature.
void EntityCreature::UpdateDeadVisible(bool value) {
  SCRIPTED(UpdateDeadVisible, value);
  if (std::exchange(_deadVisible, value) == value) return;
  if (value) return OnVisibleChanged();
  // Drops any earlier timer first, because _timerId can hold only one and a forgotten one could no
  // longer be cancelled.
  TimerHeap::DelTimer(_timerId);
  _timerId = TimerHeap::AddTimer(3000, 0, bind(this, &EntityCreature::OnVisibleChanged));
}

bool EntityCreature::grassVisible() const {
  GETTER(grassVisible);
  return _grassVisible;
}
void EntityCreature::UpdateGrassVisible(bool value) {
  SCRIPTED(UpdateGrassVisible, value);
  if (std::exchange(_grassVisible, value) == value) return;
  EventDispatcher::TriggerEvent(EntityEvents::ON_GRASS_VISIBLE_CHANGED, id, value);
  OnVisibleChanged();
}

void EntityCreature::UpdateDramaVisible(bool value) {
  SCRIPTED(UpdateDramaVisible, value);
  if (std::exchange(_dramaVisible, value) != value) OnVisibleChanged();
}
void EntityCreature::UpdateActorChangedVisible(bool value) {
  SCRIPTED(UpdateActorChangedVisible, value);
  if (std::exchange(_actorChangedVisible, value) != value) OnVisibleChanged();
}

bool EntityCreature::CheckVisibleChanged(bool newVisible, bool newShow) const {
  SCRIPTED(CheckVisibleChanged, newVisible, newShow);
  return (visible_ && show_) != (newVisible && newShow);
}

// Combines the reasons that concern the creature as a whole. is_ignore_grass_rule_ overrides
// visible_ as well as _grassVisible: with it on, a creature whose visible_ is false still shows,
// provided show_ and _deadVisible are on. Creatures outside the drama also depend on the drama
// manager letting others be shown.
bool EntityCreature::CanDisplay() const {
  SCRIPTED(CanDisplay);
  const bool isShown = show_ && (is_ignore_grass_rule_ || (visible_ && _grassVisible));
  return isShown && _deadVisible && (isDramaEntity() || DramaManager::GetInstance()->currentShowOtherEntities);
}

void EntityCreature::OnVisibleChanged() {
  SCRIPTED(OnVisibleChanged);
  // This refresh does the work of a pending death timer, so the timer is cancelled. When the timer
  // itself led here, the exchange just clears its id.
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
  RefreshActorVisible();
  RefreshLifeBarVisible();
  RefreshBillboardVisible();
  UpdateProjection();
}

void EntityCreature::RefreshActorVisible() {
  SCRIPTED(RefreshActorVisible);
  const Handle<ACTActor> model = actor();
  if (!model) return;
  // actorVisible_ and _actorChangedVisible hide the model alone, which is why they are tested here
  // and not in CanDisplay.
  model->setVisible(CanDisplay() && actorVisible_ && _actorChangedVisible);
  SetEntityComponentActive(model->isVisible());
}

// Writes the flags directly instead of using their setters, so no refresh or event goes out for a
// creature that is being cleared.
void EntityCreature::clearDisplay() {
  forgetModel();
  preActor_ = nullptr;
  _projection = _bgmSlot = nullptr;
  actorID = 0;
  hitRadius = boxRadius = -1;
  _scaleMlps.clear();
  collidable_ = visible_ = show_ = actorVisible_ = showLifeBarItem = true;
  _deadVisible = _grassVisible = _dramaVisible = _actorChangedVisible = true;
  is_ignore_grass_rule_ = _isDramaEntity = false;
  // Otherwise a hide delayed from the last life could refresh the creature in its next one.
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
}

// ---- above its head

bool EntityCreature::isDramaEntity() const {
  GETTER(isDramaEntity);
  return _isDramaEntity;
}
// The flag is set first because CanDisplay, ShowLifeBar and ShowBillboard all treat a drama entity
// differently. The AI id goes through its setter, so OnAiChange runs if the id was not already -1.
void EntityCreature::InitDramaEntity() {
  SCRIPTED(InitDramaEntity);
  _isDramaEntity = true;
  HideLifeBar();
  aiID(-1);
}

void EntityCreature::ShowBillboard() {
  SCRIPTED(ShowBillboard);
  if (!_isDramaEntity) CreatureDataManager::GetInstance()->AddEntityID(id);  // the player has a bar, too
}
void EntityCreature::HideBillboard() {
  SCRIPTED(HideBillboard);
  CreatureDataManager::GetInstance()->RemoveEntityID(id);
}
void EntityCreature::ShowLifeBar() {
  SCRIPTED(ShowLifeBar);
  if (!isDramaEntity()) EventDispatcher::TriggerEvent(BattleUIEvents::CREATE_LIFE_BAR_FOR_ENTITY, id);
}
void EntityCreature::HideLifeBar() { SCRIPTED(HideLifeBar); }
void EntityCreature::RefreshLifeBarVisible() { SCRIPTED(RefreshLifeBarVisible); }
void EntityCreature::RefreshBillboardVisible() { SCRIPTED(RefreshBillboardVisible); }

// ---- below its feet. The marker stays with the model, also in the pool, and serves whoever wears that next.

void EntityCreature::InitProjection() {
  SCRIPTED(InitProjection);
  if (!actor()) return;
  if (eng::Node* marker = GetTransform()->find("projection(Clone)")) {
    // The old marker is destroyed only if it is a different one; otherwise the marker about to be
    // adopted would be lost.
    if (_projection.get() != marker) DestoryRedundantProjection();
    _projection = marker;
    return UpdateProjection();
  }
  if (!_projection)
    projectionRequest_.load("Fx/UI/projection" + std::string(eng::kTemplateExt),
                            bind(this, &EntityCreature::takeProjection));
}

void EntityCreature::takeProjection(eng::Node* marker) {
  // The model may have gone while the marker was loading. The request is then cleared, and a later
  // InitProjection can load again.
  if (!marker || !actor()) return projectionRequest_.clear();
  DestoryRedundantProjection();
  _projection = projectionRequest_.take();
  marker->layer = eng::layerOf("Actor");
  UpdateProjection();
}

void EntityCreature::UpdateProjection() {
  SCRIPTED(UpdateProjection);
  if (!_projection || !actor()) return;
  _projection->active(CanDisplay() && actorVisible_);
  // The parent is set before the local values, since those are measured from it. The marker is
  // turned 90 degrees to lie flat and raised by 0.1 from the model's origin.
  _projection->parent(GetTransform(), false);
  _projection->localEuler({90, 0, 0});
  _projection->localPos({0, 0.1f, 0});
}

void EntityCreature::SetProjectionActive(bool value) {
  SCRIPTED(SetProjectionActive, value);
  if (_projection) _projection->active(value);
}
bool EntityCreature::NeedReturn() const {
  SCRIPTED(NeedReturn);
  return bool(_projection);
}
// Does not reset _projection itself; InitProjection and takeProjection assign the new marker right
// after calling it.
void EntityCreature::DestoryRedundantProjection() {
  SCRIPTED(DestoryRedundantProjection);
  if (_projection) eng::destroyNow(_projection.get());
}
void EntityCreature::UpdateEntityComponents() {
  SCRIPTED(UpdateEntityComponents);
  UpdateProjection();
}
void EntityCreature::SetEntityComponentActive(bool value) {
  SCRIPTED(SetEntityComponentActive, value);
  SetProjectionActive(value);
}

// ---- as the player's target

bool EntityCreature::AddLockEffect(const Callback<void()>& failCallBack) {
  SCRIPTED(AddLockEffect, failCallBack);
  if (lock_effect != 0) return true;
  if (!actor()) {
    failCallBack.callIfAlive();
    return false;
  }
  playLockEffect();
  TryChangeEffect();
  showHitPoints(true);
  return true;
}

// Reached from OnDeath, OnLeaveWorld and ClearData, often for the same lock. The first call resets
// lock_effect, so the later ones return before they close a hit point display that may by then
// serve another target.
void EntityCreature::DeleteLockEffect() {
  SCRIPTED(DeleteLockEffect);
  if (lock_effect == 0) return;
  if (actor()) actor()->visualFxController->Stop(lock_effect);
  lock_effect = 0;
  showHitPoints(false);
}

// Restarts only the effect and leaves the hit point display as it is.
void EntityCreature::ReShowLockEffect() {
  SCRIPTED(ReShowLockEffect);
  if (!actor()) return;
  actor()->visualFxController->Stop(lock_effect);
  playLockEffect();
  TryChangeEffect();
}

// Uses the model without a check, so callers must make sure there is one.
void EntityCreature::playLockEffect() {
  lock_effect = actor()->visualFxController->Play2(GameData::global_params_helper::GetLockedFx(), -1, visualFXPriority,
                                                   1, false, 0);
}

// Picks the display by kind: another player's avatar uses the player panel, a monster set to
// WhenHit its billboard, and a monster with its own life bar the boss panel. Anything else shows
// nothing.
void EntityCreature::showHitPoints(bool on) {
  constexpr int32_t kBossHp = 43, kPlayerHp = 692;
  if (IsEntityAvatar() && !IsPlayerAvatar())
    return on ? ExtensionUtil::Show(kPlayerHp, id) : ExtensionUtil::Close(kPlayerHp);
  const auto* monster = cast<EntityMonsterBase>(this);
  if (!monster) return;
  if (monster->hpShow() == HpShow::WhenHit) return on ? ShowBillboard() : HideBillboard();
  if (!monster->hasOwnLifeBar()) return;
  if (!on) return ExtensionUtil::Close(kBossHp);
  const List<int32_t>& cell = *GameData::monster_helper::GetMonsterHpShow(int32_t(monster->monster_id()));
  if (cell.size() < 2)
    LoggerHelper::Error(fmt("monster.xml中id为{0}的hp_show_l配置错误，请查找原因！", monster->monster_id()));
  // The panel gets the creature's id and the second number of the table cell. A cell of 3 and 5
  // passes 5; one with fewer than two entries is logged and passes 10.
  ExtensionUtil::Show(kBossHp, make<List<Value>>(std::vector<Value>{id, cell.size() < 2 ? 10 : cell[1]}));
}

void EntityCreature::CheckLockTargetEffect() { SCRIPTED(CheckLockTargetEffect); }
void EntityCreature::TryChangeEffect() { SCRIPTED(TryChangeEffect); }
void EntityCreature::ChangeEffect(uint32_t effect_id, float height, float fx_scale) {
  SCRIPTED(ChangeEffect, effect_id, height, fx_scale);
  if (actor()) actor()->visualFxController->ChangeVisualFx(effect_id, height, fx_scale);
}
