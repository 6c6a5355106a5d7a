/*
 * Steps the current death of one model and keeps, across all models, the shared lists behind the
 * limit on bodies. A model is enlisted under a fresh id when it is made or reused, and ClearData
 * takes that id out of the lists. OnDeath and MoveByMovement both go through begin, which replaces
 * a running death, so a fall can turn into a flight; update then drives whichever is current.
 */
#include "actor/death/ActorDeathController.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/death/ActorDeathHitFly.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

DESCRIBE(ActorDeathController)

namespace {

constexpr size_t kMostBodies = 10;

struct Bodies {
  int32_t lastId = 0;
  OrderedMap<int32_t, Handle<ActorDeathController>> counted;  // against the limit
  OrderedMap<int32_t, Handle<ActorDeathController>> dying;    // counted or not
  std::vector<int32_t> inOrderOfDeath;
};
Bodies& bodies() { return eng::single<Bodies>(); }

}  // namespace

// ---- In use

void ActorDeathController::enlist() {
  // A fresh id for each use keeps entries of an earlier life from matching this one. The old id
  // must be cleared from the lists before it is overwritten here, as Reuse does.
  _id = ++bodies().lastId;
  bodies().counted.add(_id, this);
  isInUse = true;
}

void ActorDeathController::Reuse() {
  SCRIPTED(Reuse);
  ClearData();
  enlist();
}

void ActorDeathController::ClearData() {
  SCRIPTED(ClearData);
  isInUse = false;
  bodies().counted.remove(_id);
  std::erase(bodies().inOrderOfDeath, _id);
  endDeath();
  disappearType = ActorDeathBase::DISAPPEAR_TYPE_NONE;
  disappearTime = flyingTime = 0;
  effectEvents = nullptr;
}

void ActorDeathController::DestroyActor(bool canRelease) {
  SCRIPTED(DestroyActor, canRelease);
  // A running death keeps the model and only notes where it shall go in the end; without one the
  // model goes now.
  if (_actorDeath && _actorDeath->deathState != DeathState::NONE)
    _actorDeath->canRelease = canRelease;
  else if (const auto actor = node().get<ACTActor>())
    ActorDeathBase::dispose(*actor, canRelease);
}

// ---- Dying

void ActorDeathController::OnDeath() {
  SCRIPTED(OnDeath);
  const auto death = make<ActorDeath>();
  death->effectEvents = effectEvents;
  begin(death);
  bodies().inOrderOfDeath.push_back(_id);
  CheckDeathBodyLimit();
}

void ActorDeathController::MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix,
                                          bool checkCrashWall) {
  SCRIPTED(MoveByMovement, targetPosition, baseSpeed, accelerate, needFix, checkCrashWall);
  const auto flight = make<ActorDeathHitFly>();
  flight->flyingTime = flyingTime;
  // Start gives the flight its actor, whose position MoveByMovement reads, so begin has to come
  // first.
  begin(flight);
  flight->MoveByMovement(targetPosition, baseSpeed, accelerate, needFix, checkCrashWall);
}

void ActorDeathController::begin(const Ref<ActorDeathBase>& death) {
  // A second death inherits what DestroyActor chose for the first. The layer is saved only when no
  // death is running, since a running one may have changed it already.
  if (_actorDeath)
    death->canRelease = _actorDeath->canRelease;
  else
    layerInLife_ = node().layer;
  endDeath();
  _actorDeath = death;
  bodies().dying.set(_id, this);
  death->Start(node().get<ACTActor>(), disappearTime, disappearType);
}

void ActorDeathController::endDeath() {
  bodies().dying.remove(_id);
  if (const auto death = std::exchange(_actorDeath, nullptr)) death->OnDestroy();
}

void ActorDeathController::update() {
  // The local reference keeps the death alive if its own step leads to endDeath.
  if (const auto death = _actorDeath; death && isInUse) death->OnUpdate();
}

void ActorDeathController::OnRelive() {
  SCRIPTED(OnRelive);
  if (!_actorDeath) return;
  _actorDeath->OnRelive();
  endDeath();
  const auto actor = node().get<ACTActor>();
  if (!actor) return;
  actor->actorController->stopSinking();
  actor->actorController->Stop();
  actor->ToGround();
  // Takes back the layer that the death has set, such as Ghost or Air.
  actor->SetLayer(layerInLife_, false);
}

void ActorDeathController::DeathImmediately() {
  SCRIPTED(DeathImmediately);
  if (_actorDeath) _actorDeath->StopWaiting();
}

// ---- All bodies

void ActorDeathController::CheckDeathBodyLimit() {
  SCRIPTED_STATIC(ActorDeathController, CheckDeathBodyLimit);
  Bodies& all = bodies();
  // With 12 models counted and 3 of them dead, the two oldest dead are hurried and leave the count
  // at once, though their models go with a later update. With 12 living ones the empty queue ends
  // the loop.
  while (all.counted.size() > kMostBodies && !all.inOrderOfDeath.empty()) {
    const int32_t oldest = all.inOrderOfDeath.front();
    all.inOrderOfDeath.erase(all.inOrderOfDeath.begin());
    if (const auto body = all.counted.get(oldest)) body->DeathImmediately();
    all.counted.remove(oldest);
  }
}

void ActorDeathController::DestroyAllDeadBody() {
  SCRIPTED_STATIC(ActorDeathController, DestroyAllDeadBody);
  bodies().inOrderOfDeath.clear();
  for (const auto [id, body] : bodies().dying) {
    if (!body || !body->node().activeInTree()) continue;
    eng::destroy(&body->node());
    body->ClearData();  // so that it can't reach the pool before the frame ends
  }
}
