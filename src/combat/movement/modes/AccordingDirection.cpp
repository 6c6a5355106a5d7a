/*
 * Moves a creature for a limited time while it keeps turning to a target. Each update faces the
 * target first and then takes the velocity from the model's own forward or right axis, so the turn
 * steers the walk; the entity is brought after the model last.
 */
#include "combat/movement/modes/AccordingDirection.h"

#include "actor/ACTActor.h"
#include "engine/time.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(AccordingDirection)

bool AccordingDirection::Reset(uint32_t target, float speed, float moveTime, bool right) {
  SCRIPTED(Reset, target, speed, moveTime, right);
  if (!movingActor() || !std::isfinite(speed)) return false;
  _targetID = target;
  _moveBaseSpeed = speed;
  _moveTime = moveTime;
  _right = right;
  return true;
}

bool AccordingDirection::Update() {
  SCRIPTED(Update);
  if (!canDrive()) return false;
  FaceToTarget();
  if (!_owner->CanAttackMove()) {
    halt();  // and its time stands still
    return true;
  }
  // Tested before the subtraction: with 0.01 s left, a frame of 0.03 s still drives, and the next
  // one halts.
  const bool goesOn = _moveTime > 0;
  _moveTime -= eng::delta();
  if (goesOn)
    drive(velocity(), _right);
  else
    halt();
  followModel();
  return goesOn;
}

// Where no server watches over them, creatures keep to the walkable ground by themselves.
Vec3 AccordingDirection::velocity() const {
  const float speed = _moveBaseSpeed != 0 ? _moveBaseSpeed : _owner->moveManager->curMoveSpeed();
  const Vec3 wanted = (normalise(_right ? movingActor()->right() : movingActor()->forward()) * speed).flat();
  const bool isChecked = !isPlayer() && GameSceneManager::GetInstance()->IsInClientMap();
  // Looks one frame ahead. A blocked step gives no velocity but doesn't end the mode, and its time
  // runs on.
  return isChecked && !isWalkable(modelPosition() + wanted * eng::delta()) ? Vec3() : wanted;
}

void AccordingDirection::FaceToTarget() {
  SCRIPTED(FaceToTarget);
  if (const auto target = TessikWorld::GetEntity(_targetID)) face(target->position() - modelPosition());
}

void AccordingDirection::OnLeave() {
  SCRIPTED(OnLeave);
  reportStop();
}
