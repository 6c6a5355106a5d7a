/*
 * Runs straight to one point under a time limit, without searching for a way. Reset() takes the
 * target at the model's height and may shorten it; advance(), called from the base's Update(),
 * spends the time until the target is within one step.
 */
#include "combat/movement/modes/AccordingLine.h"

#include "actor/ACTActor.h"
#include "combat/movement/FindMovePathByNavMesh.h"
#include "engine/time.h"
#include "world/ground/PathUtils.h"

DESCRIBE(AccordingLine)

bool AccordingLine::Reset(Vec3 targetPosition, float speed, bool needChangeAI, bool needReconfigurationPath,
                          uint32_t lockTargetId) {
  SCRIPTED(Reset, targetPosition, speed, needChangeAI, needReconfigurationPath, lockTargetId);
  if (!isUsable(targetPosition, speed) || !movingActor()) return false;
  const Vec3 target(targetPosition.x, modelPosition().y, targetPosition.z);
  moveTargetPosition = needReconfigurationPath ? shortOf(target) : target;
  setOut(speed, needChangeAI, lockTargetId);
  // Has to come after the target is set, since the time limit is measured from the way to it.
  ResetSpeed(speed);
  return true;
}

Vec3 AccordingLine::shortOf(Vec3 target) const {
  const Vec3 back = modelPosition() - target;
  if (back.length() <= shortfall()) return target;
  const Vec3 before = target + normalise(back) * shortfall();
  // If the shortened point can't be walked on, the full target stands.
  return FindMovePathByNavMesh::CanMove(PathUtils::ToGround(before)) ? before : target;
}

void AccordingLine::ResetSpeed(float speed) {
  SCRIPTED(ResetSpeed, speed);
  AccordingGoal::ResetSpeed(speed);
  // A change of speed on the way measures the limit anew from what is left: 10 units at speed 5
  // give 2 * 10 / 5 = 4 s.
  if (movingActor()) _moveTime = 2 * wayTo(moveTargetPosition).length() / speed;
}

bool AccordingLine::advance() {
  if (moveTargetPosition == Vec3()) return false;
  const Vec3 way = wayTo(moveTargetPosition);
  if (_moveTime > 0 && way.length() >= step()) {
    _moveTime -= eng::delta();
    runToward(way, moveTargetPosition);
    return true;
  }
  halt();
  // Only an arrival is put on the target; a creature that ran out of time stays where it is.
  if (_moveTime > 0) placeAt(moveTargetPosition);
  return false;
}

void AccordingLine::OnLeave() {
  SCRIPTED(OnLeave);
  moveTargetPosition = {};
  AccordingGoal::OnLeave();
}
