/*
 * Shows another model in a creature's place and keeps both standing together. ChangeActor notes
 * the wanted id and asks the pool; the answer passes through takeModel to OnActorLoaded, which
 * swaps the models and registers keepTogether for every frame. ChangeBack undoes all this. The
 * wanted id can run ahead of the shown model while a request is open.
 */
#include "combat/buffs/ActorChangedManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/buffs/BufferManager.h"
#include "core/log/LoggerHelper.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"
#include "world/entities/models.h"

DESCRIBE(ActorChangedManager)

static constexpr const char* kKeepingTogether = "ActorChangedManager.Update";

// Their effects belong on the model that is seen.
static void showBuffsOf(const EntityCreature& owner) {
  if (owner.bufferManager) owner.bufferManager->OnActorLoaded();
}

void ActorChangedManager::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  CreatureManager::Reuse(owner);
}

void ActorChangedManager::Release() {
  SCRIPTED(Release);
  ClearData();
  CreatureManager::Release();
}

void ActorChangedManager::ClearData() {
  SCRIPTED(ClearData);
  // Without this, a model still on its way would be shown after all.
  request_.cancel();
  forgetShown();
  _actorId = 0;
}

Handle<ACTActor> ActorChangedManager::controlActor() const {
  GETTER(controlActor);
  return _actor ? _actor : _owner->actor();
}

void ActorChangedManager::ChangeActor(int32_t actorId) {
  SCRIPTED(ChangeActor, actorId);
  // Stores the new wish and compares the old one in a single step: asking for 5 twice makes one
  // request, 5 and then 7 makes two.
  if (std::exchange(_actorId, actorId) == actorId) return;
  const auto answer = request_.expect(bind(this, &ActorChangedManager::takeModel), &returnToPool);
  GameObjectPoolManager::GetInstance()->CreateActorGameObject(actorId, answer, false, _owner->modelNormalQuality());
}

void ActorChangedManager::takeModel(ACTActor* model) {
  request_.take();
  if (model) return OnActorLoaded(model);
  LoggerHelper::Error("ChangeActor error by " + toText(_actorId));
  // Falls back to the id of the model still shown, or to 0. Otherwise a second wish for the failed
  // one would count as already met. The log line needs the failed id and so comes first.
  _actorId = _actor ? modelIdOf(*_actor) : 0;
}

void ActorChangedManager::OnActorLoaded(ACTActor* actor) {
  SCRIPTED(OnActorLoaded, actor);
  // The creature may have left the world or want another model by now; then this one goes straight
  // back to the pool.
  if (!_owner || !_owner->isInWorld || modelIdOf(*actor) != _actorId) return returnToPool(actor);
  // Must come before the new model is stored, as it works on _actor. It also ends the old
  // registration before the new one is made.
  returnShown();
  _actor = actor;
  actor->owner(_owner.get());
  actor->position(_owner->position());
  actor->rotation(_owner->actor() ? _owner->actor()->rotation() : _owner->rotation);
  if (_owner->controlActor() == actor && _owner->actor()) _owner->actor()->actorController->Stop();  // or it walks on
  noteOwnStand();
  _owner->UpdateActorChangedVisible(false);
  showBuffsOf(*_owner);
  TessikWorld::RegisterUpdate<EveryFrameUpdates>(kKeepingTogether, bind(this, &ActorChangedManager::keepTogether));
}

// An avatar moves with his own model. A monster walks with the shown one; but its casts turn its own, and who puts it
// elsewhere moves its own. So the shown one leads only while the other has stood still.
void ActorChangedManager::keepTogether() {
  if (!_actor || !_owner || !_owner->actor()) return;
  ACTActor &own = *_owner->actor(), &shown = *_actor;
  const bool isAvatar = _owner->controlActor() != _actor;
  // Say both stood at 0 and the shown one walked to 1: its own is still at the noted 0 and is
  // drawn to 1. Had its own been put at 5, it would differ from the note, and the shown one would
  // go to 5.
  if (isAvatar || !own.position().flat().same(ownPlace_.flat()))
    shown.position(own.position());
  else
    own.position(shown.position());
  // Decided apart from the place, so in one frame the place can come from one model and the turn
  // from the other.
  if (isAvatar || !own.rotation().same(ownTurn_))
    shown.rotation(own.rotation());
  else
    own.rotation(shown.rotation());
  // Noted after the moves above; else the next frame would take them for a move by somebody else.
  noteOwnStand();
}

void ActorChangedManager::noteOwnStand() {
  if (!_owner->actor()) return;
  ownPlace_ = _owner->actor()->position();
  ownTurn_ = _owner->actor()->rotation();
}

void ActorChangedManager::returnShown() {
  if (const Handle<ACTActor> shown = forgetShown()) returnToPool(shown.get());
}

Handle<ACTActor> ActorChangedManager::forgetShown() {
  // Registered only while a model is shown, so this has to run before _actor is emptied.
  if (_actor) TessikWorld::UnregisterUpdate(kKeepingTogether, bind(this, &ActorChangedManager::keepTogether));
  return std::exchange(_actor, nullptr);
}

void ActorChangedManager::DestroyActor() {
  SCRIPTED(DestroyActor);
  // Goes first, because ClearData only forgets the model and would leave nothing to give back.
  returnShown();
  ClearData();
}

void ActorChangedManager::ChangeBack() {
  SCRIPTED(ChangeBack);
  // One last time, so that the creature's own model appears where the shown one stands now. After
  // DestroyActor there is nothing left to take the place from.
  keepTogether();
  DestroyActor();
  _owner->UpdateActorChangedVisible(true);
  showBuffsOf(*_owner);
}
