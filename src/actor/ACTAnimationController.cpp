/*
 * Feeds the animator from two sides. In each Update the speeds and the air values that the actor
 * controller left in actorState become parameters, and then at most one waiting action is handed
 * over. PlayAction is where numbered actions come in, and the riding, dying and ready calls go
 * through it. Two switches matter: enable, which death turns off, and the animator's own, which
 * Release turns off. Relive turns both on before it asks for the ready state, as the request would
 * be dropped otherwise.
 */
#include "actor/ACTAnimationController.h"

#include "actor/ACTActor.h"
#include "actor/ACTDataState.h"
#include "actor/data/events.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTAnimationController)

ACTAnimationController::ACTAnimationController(ACTActor& actor)
    : animator(actor.node().get<eng::Animator>()), _actor(&actor) {
  if (animator) animator->culling = eng::Animator::Culling::CullUpdateTransforms;
}

// ---- The frame

void ACTAnimationController::Update() {
  SCRIPTED(Update);
  if (!AnimatorHasInitialized()) return;
  UpdateAnimatorState();
  UpdateAnimatorAction();
}

void ACTAnimationController::UpdateAnimatorState() {
  SCRIPTED(UpdateAnimatorState);
  ACTDataState& state = *_actor->actorState;
  // One of the two gets the speed and the other 0, so that a change between ahead and sideways
  // leaves no old value behind.
  animator->set("Speed", state.RightMove ? 0 : state.MovingSpeedTransition);
  animator->set("SpeedX", state.RightMove ? state.MovingSpeedTransition : 0);
  state.CurAnimationState = animator->state();
  if (state.OnGround) return;
  animator->set("Blow_air", state.OnHitAir);
  animator->set("Hit_air", state.OnHitAir);
}

void ACTAnimationController::UpdateAnimatorAction() {
  SCRIPTED(UpdateAnimatorAction);
  // During a transition "Action" keeps its value and the queue waits.
  if (animator->inTransition()) return;
  // Back to 0, or the last action would stay requested. With 38 and 43 waiting and no transition,
  // three frames show 38, 43 and 0.
  if (m_actionQueue.empty()) return animator->set("Action", 0);
  const Waiting next = std::move(m_actionQueue.front());
  // Removed before its callback runs, because the callback may call PlayAction and so change the
  // queue.
  m_actionQueue.erase(m_actionQueue.begin());
  log("UpdateAnimatorAction", next.action);
  animator->set("Action", float(next.action));
  next.callback.callIfAlive();
}

void ACTAnimationController::log(const char* step, int32_t action) const {
  // Without the flag or an owner no text is built.
  const IACTActorOwner* owner = printanilog ? _actor->owner() : nullptr;
  if (!owner) return;
  const std::string line = fmt("========={0}=========action:{1} initialized:{2} queued:{3} enable:{4}", step, action,
                               AnimatorHasInitialized(), m_actionQueue.size(), enable);
  if (owner->IsPlayerAvatar()) eng::warn(fmt("{0} time:{1}", line, eng::realTime()));
  if (owner->IsOtherAvatar()) eng::print(fmt("{0} id:{1}", line, owner->GetActorOwnerID()));
}

// ---- Actions

void ACTAnimationController::PlayAction(int32_t action, const Action& callback) {
  SCRIPTED(PlayAction, action, callback);
  log("PlayAction", action);
  if (!AnimatorHasInitialized() || !enable) return;
  // Noted when the action is accepted, not when it is shown; IsInReady relies on that.
  LastAction = action;
  // The check above has already let DIE through, so it still plays, after what was waiting before
  // it. Later actions are dropped until Ghost sets enable again.
  if (action == ACTAnimationActionID::DIE) enable = false;
  // A named action passes by the queue, and its callback isn't called.
  if (const std::string* state = m_actionIDNameMap->entries.tryGet(action)) return animator->play(*state);
  m_actionQueue.push_back({action, callback});
}

void ACTAnimationController::PlayActionByName(const std::string& stateName, int32_t layer, float normalizedTime) {
  SCRIPTED(PlayActionByName, stateName, layer, normalizedTime);
  // This asks neither enable nor the queue and leaves LastAction alone, so a dead actor can play a
  // state too.
  if (animator) animator->play(stateName, normalizedTime);
}

void ACTAnimationController::PlayAnimationFX(const Ref<ACTEventAnimationFX>& event) {
  SCRIPTED(PlayAnimationFX, event);
  PlayAction(event->ActionID);
}

void ACTAnimationController::PlayRidingAction(const Action& callback) {
  SCRIPTED(PlayRidingAction, callback);
  PlayAction(ACTAnimationActionID::RIDE_UP, callback);
}

void ACTAnimationController::PlayRidingIdleAction(const Action& callback) {
  SCRIPTED(PlayRidingIdleAction, callback);
  PlayAction(ACTAnimationActionID::RIDE_IDLE, callback);
}

void ACTAnimationController::ReturnReady() {
  SCRIPTED(ReturnReady);
  if (!IsInReady()) PlayAction(ACTAnimationActionID::RETURN_READY);
}

void ACTAnimationController::Die() {
  SCRIPTED(Die);
  PlayAction(ACTAnimationActionID::DIE);
  // Needed although PlayAction does it for DIE: with an animator that isn't ready, PlayAction
  // returns before that, and the actor must count as dead all the same.
  enable = false;
}

void ACTAnimationController::Relive() {
  SCRIPTED(Relive);
  enableAnimator(true);
  Ghost();
}

void ACTAnimationController::Ghost() {
  SCRIPTED(Ghost);
  // Has to come before ReturnReady, whose action would be dropped otherwise.
  enable = true;
  ReturnReady();
}

void ACTAnimationController::Reset() {
  SCRIPTED(Reset);
  Relive();
}

void ACTAnimationController::Release() {
  SCRIPTED(Release);
  m_actionQueue.clear();
  // Cleared while the animator is still on, so that the next wearer doesn't start with an old
  // action.
  if (animator) animator->set("Action", 0);
  if (animator) animator->set("OnRiding", 0);
  enableAnimator(false);
}

// ---- The animator

bool ACTAnimationController::AnimatorHasInitialized() const {
  SCRIPTED(AnimatorHasInitialized);
  return animator && animator->ready();
}

bool ACTAnimationController::IsInReady() const {
  SCRIPTED(IsInReady);
  // While actions wait, the one asked for last decides: with 43 and then 100 waiting it is on its
  // way to ready, with 100 and then 43 it isn't.
  return m_actionQueue.empty() ? IsInState("ready") : LastAction == ACTAnimationActionID::RETURN_READY;
}

bool ACTAnimationController::IsReady() const {
  SCRIPTED(IsReady);
  return IsInState("ready") || IsInState("idle") || IsInState("ready_damaged") || IsInState("rideidle");
}

bool ACTAnimationController::IsInState(const std::string& stateName) const {
  SCRIPTED(IsInState, stateName);
  return AnimatorHasInitialized() && animator->isIn(stateName);
}

void ACTAnimationController::SetRidingState(bool onRiding) {
  SCRIPTED(SetRidingState, onRiding);
  // Noted even for a model without an animator.
  _actor->actorState->OnRiding = onRiding;
  if (animator) animator->set("OnRiding", onRiding);
}

void ACTAnimationController::ChangeReadyDamagedState(bool damaged) {
  SCRIPTED(ChangeReadyDamagedState, damaged);
  if (!AnimatorHasInitialized()) return;
  if (animator->get("Damaged") != 0) animator->set("Damaged", damaged);
  _actor->actorState->Damaged = damaged;
}

void ACTAnimationController::SetBool(const std::string& name, bool value) {
  SCRIPTED(SetBool, name, value);
  if (AnimatorHasInitialized()) animator->set(name, value);
}

void ACTAnimationController::SetCullingMode(eng::Animator::Culling mode) {
  SCRIPTED(SetCullingMode, mode);
  if (animator) animator->culling = mode;
}

void ACTAnimationController::SetApplyRootMotion(bool apply) {
  SCRIPTED(SetApplyRootMotion, apply);
  if (animator) animator->rootMotion = apply;
}

void ACTAnimationController::enableAnimator(bool on) {
  if (animator) animator->enabled(on);
}
