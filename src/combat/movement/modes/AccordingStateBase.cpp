/*
 * Gives modes of movement their common ground: who is driven, and how the model is pushed,
 * stopped, turned and placed. Reuse binds an owner and puts the mode in use; ClearData takes it
 * out of use but keeps the owner. drive, placeAt and followModel use the model without a check, so
 * an Update has to pass canDrive first. The entity takes its position from the model, not the
 * reverse.
 */
#include "combat/movement/modes/AccordingStateBase.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(AccordingStateBase)

void AccordingStateBase::ClearData() {
  SCRIPTED(ClearData);
  _isInUse = false;
}

void AccordingStateBase::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  _owner = owner;
  _isInUse = true;
}

void AccordingStateBase::OnEnter() { SCRIPTED(OnEnter); }
void AccordingStateBase::OnLeave() { SCRIPTED(OnLeave); }

bool AccordingStateBase::Update() {
  SCRIPTED(Update);
  return true;
}

void AccordingStateBase::Stop() {
  SCRIPTED(Stop);
  halt();
}

Handle<EntityCreature> AccordingStateBase::owner() const {
  GETTER(owner);
  return _owner;
}

Handle<ACTActor> AccordingStateBase::movingActor() const {
  GETTER(movingActor);
  return _owner ? _owner->controlActor() : nullptr;
}

void AccordingStateBase::ChangPlayerAvatareToAutoFight(bool needChangeAI) {
  SCRIPTED(ChangPlayerAvatareToAutoFight, needChangeAI);
  if (needChangeAI && isPlayer()) PlayerAvatar::Player()->fight_ai_mode(PlayerAvatar::kAutoFight);
}

bool AccordingStateBase::isPlayer() const { return _owner && _owner->IsPlayerAvatar(); }
Vec3 AccordingStateBase::modelPosition() const { return movingActor()->position(); }

bool AccordingStateBase::isWalkable(Vec3 point) {
  return GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(point.x, point.z, false);
}

bool AccordingStateBase::isUsable(Vec3 target, float speed) {
  // One test covers all the coordinates: a NaN or infinity in any of them carries through the
  // squares into the sum. A finite target so far off that its squared length overflows is refused
  // as well.
  return speed != 0 && std::isfinite(speed) && std::isfinite(target.lengthSquared());
}

void AccordingStateBase::drive(Vec3 velocity, bool sideways) const {
  movingActor()->actorController->Move(velocity, sideways);
}

void AccordingStateBase::halt() const {
  // Unlike drive, this tolerates a missing model, so Stop needs no canDrive before it.
  if (const auto model = movingActor()) model->actorController->Stop();
}

void AccordingStateBase::placeAt(Vec3 point) const { movingActor()->position({point.x, modelPosition().y, point.z}); }

void AccordingStateBase::face(Vec3 direction) const {
  if (const auto model = _owner->actor()) model->forward(direction);
}

void AccordingStateBase::followModel() const { _owner->SetPosition(modelPosition()); }

void AccordingStateBase::reportStop() const {
  if (isPlayer()) PlayerAttrManager::GetInstance()->StopMove();
}
