/*
 * Runs the end of a body as a small state machine that OnUpdate steps. Start puts it in BEGIN, the
 * next update enters WAITING_DISAPPEAR and fixes the moments of sinking and going, and later
 * updates compare these with real time. Going hands the model to the pool or destroys it. The
 * durations and OnEnterDisappear are virtual, so a derived death can change the timing or add
 * effects without touching the steps.
 */
#include "actor/death/ActorDeathBase.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/data/ACTDataEquipment.h"
#include "actor/events/ActorACTHandler.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ActorDeathBase, ActorDeath)

static constexpr float kSinkingSeconds = 6;

// An empty moment never comes, while 0 has long passed; StopWaiting relies on both.
static bool hasCome(std::optional<double> moment) { return moment && !(eng::realTimeD() < *moment); }

void ActorDeathBase::Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType) {
  SCRIPTED(Start, actor, disappearTime, disappearType);
  _actor = actor;
  _disappearTime = disappearTime;
  _disappearType = disappearType;
  SetDeathState(DeathState::BEGIN);
}

void ActorDeathBase::OnDestroy() {
  SCRIPTED(OnDestroy);
  _actor = nullptr;
}

void ActorDeathBase::OnRelive() {
  SCRIPTED(OnRelive);
  SetDeathState(DeathState::NONE);
}

void ActorDeathBase::SetDeathState(int32_t state) {
  SCRIPTED(SetDeathState, state);
  // The new state is stored before the hook runs, and setting WAITING_DISAPPEAR a second time
  // doesn't restart the waits.
  if (std::exchange(deathState, state) != state && state == DeathState::WAITING_DISAPPEAR) OnEnterDisappear();
}

void ActorDeathBase::OnEnterDisappear() {
  SCRIPTED(OnEnterDisappear);
  const double now = eng::realTimeD();
  // With no wait the body goes on the next update. With DISAPPEAR_TYPE_SINK and a sink duration of
  // 3 it sinks at now + 3 and goes at now + 9.
  goesAt_ = now;
  if (_disappearType == DISAPPEAR_TYPE_DIRECTLY) goesAt_ = now + GetSinkDuration();
  if (_disappearType == DISAPPEAR_TYPE_SINK) {
    sinksAt_ = now + GetSinkDuration();
    goesAt_ = now + GetDestroyDuration();
  }
  if (_actor) _actor->SetLayer2("Ghost", false);
}

float ActorDeathBase::GetSinkDuration() const {
  SCRIPTED(GetSinkDuration);
  return _disappearTime;
}

float ActorDeathBase::GetDestroyDuration() const {
  SCRIPTED(GetDestroyDuration);
  return GetSinkDuration() + kSinkingSeconds;
}

void ActorDeathBase::StopWaiting() {
  SCRIPTED(StopWaiting);
  if (sinksAt_) sinksAt_ = 0;
  if (goesAt_) goesAt_ = 0;
}

void ActorDeathBase::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (deathState == DeathState::NONE) return;
  if (deathState == DeathState::BEGIN) return SetDeathState(DeathState::WAITING_DISAPPEAR);
  // Going is checked before sinking, so once StopWaiting has ended both waits the state becomes
  // DESTROY and the sinking is skipped.
  UpdateWaitingDestroy();
  if (deathState == DeathState::WAITING_DISAPPEAR) UpdateWaitingSink();
}

void ActorDeathBase::UpdateWaitingSink() {
  SCRIPTED(UpdateWaitingSink);
  if (!_actor || !hasCome(sinksAt_)) return;
  sinksAt_.reset();
  SetDeathState(DeathState::SINK);
  _actor->actorController->Sink();
}

void ActorDeathBase::UpdateWaitingDestroy() {
  SCRIPTED(UpdateWaitingDestroy);
  if (!hasCome(goesAt_)) return;
  goesAt_.reset();
  SetDeathState(DeathState::DESTROY);
  if (_actor) dispose(*_actor, canRelease);
}

void ActorDeathBase::dispose(ACTActor& actor, bool canRelease) {
  // The release needs the ID from actorData, so without that data the node is destroyed even if it
  // could be released.
  if (canRelease && actor.actorData)
    GameObjectPoolManager::GetInstance()->ReleaseActorGameObject(actor.actorData->ID, &actor.node(),
                                                                 actor.isNormalQuality);
  else
    eng::destroy(&actor.node());
}

void ActorDeath::Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType) {
  SCRIPTED(Start, actor, disappearTime, disappearType);
  Base::Start(actor, disappearTime, disappearType);
  if (actor) actor->animationController->Die();
}

void ActorDeath::OnEnterDisappear() {
  SCRIPTED(OnEnterDisappear);
  // This runs on the first update after Start, so the effects mark the beginning of the lying, not
  // its end.
  Base::OnEnterDisappear();
  const auto handler = _actor ? _actor->node().get<ActorACTHandler>() : nullptr;
  if (handler && effectEvents) handler->PlayEvents(effectEvents);
}
