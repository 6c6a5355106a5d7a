/*
 * Carries a creature to a point at a speed that changes on the way. Reset() records the target,
 * the start and the distance between them, and Update() drives until that distance is covered or
 * the target is within a step. An arrival goes through land(), while a wall, a lost target or a
 * speed of zero merely halts.
 */
#include "combat/movement/modes/AccordingMovement.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTDataState.h"
#include "engine/time.h"
#include "world/entities/EntityCreature.h"
#include "world/ground/PathUtils.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(AccordingMovement)

bool AccordingMovement::Reset(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix) {
  SCRIPTED(Reset, targetPosition, baseSpeed, accelerate, needFix);
  if (!isUsable(targetPosition, baseSpeed) || !movingActor()) return false;
  _moveTargetPosition = PathUtils::GetLineMaxDistancePoint(_owner->position(), targetPosition, false);
  _startMovingPosition = modelPosition();
  _targetDistance = wayTo(_moveTargetPosition).length();
  _moveBaseSpeed = baseSpeed;
  _accelerate = accelerate;
  return true;
}

bool AccordingMovement::Update() {
  SCRIPTED(Update);
  if (!canDrive()) return false;
  const bool isStopped =
      _moveTargetPosition == Vec3() || _moveBaseSpeed <= 0 || movingActor()->actorController->crashedWall();
  const bool goesOn = !isStopped && !hasArrived();
  if (goesOn) {
    advance();
  } else {
    halt();
    if (!isStopped) land();
  }
  followModel();
  return goesOn;
}

bool AccordingMovement::hasArrived() const {
  // The distance from the start catches a model that has overshot, for which the target lies
  // behind. The second test ends the run before such a step: at speed 20 and a frame of 0.05 s,
  // anything nearer than 1 unit has arrived.
  return wayTo(_startMovingPosition).length() >= _targetDistance ||
         wayTo(_moveTargetPosition).length() < _moveBaseSpeed * eng::delta();
}

void AccordingMovement::advance() {
  drive(normalise(wayTo(_moveTargetPosition)) * _moveBaseSpeed);
  // Speed changes only on the ground. The lower bound keeps braking from turning into running
  // backward: 1 - 30 * 0.05 = -0.5 becomes 0, and the next update stops.
  if (movingActor()->actorState->OnGround) _moveBaseSpeed = std::max(0.f, _moveBaseSpeed + _accelerate * eng::delta());
}

// On the whole metre of the target; else, when it stands where it must not, on the nearest ground that will do.
void AccordingMovement::land() const {
  const Vec3 target(std::nearbyint(_moveTargetPosition.x), 0, std::nearbyint(_moveTargetPosition.z));
  // Rounding can move the point off walkable ground, 12.6 becoming 13, so it is tested again.
  if (isWalkable(target)) return placeAt(target);
  const Vec3 here = modelPosition();
  if (isWalkable(here)) return;
  const Vec3 near = GameSceneManager::GetInstance()->CheckPointAroundCanMove(here.x, here.z, false, false);
  // A zero answer is taken as no place found, and the model stays.
  if (near != Vec3()) placeAt(near);
}

void AccordingMovement::OnLeave() {
  SCRIPTED(OnLeave);
  halt();
  _moveTargetPosition = {};
}
