/*
 * Moves effects towards a point step by step and reports when they get there. In each update the
 * subclass approaches first, then the time left after arrival runs down. A tracer looks up its aim
 * anew in each step, while a bullet plans its whole flight in OnPlay. Place, target point, speed
 * and acceleration of a bullet must therefore be set before it plays.
 */
#include "actor/effects/projectiles.h"

#include "actor/ACTSystemTools.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ACTVisualFxProjectile, ACTVisualFxTracer, ACTVisualFxBullet)

// Numbers that would never lead anywhere end the flight, too.
static bool isLastStep(Vec3 way, float speed) {
  const float length = way.length();
  // With speed 10 and a frame of 0.02 s a step is 0.2 long, so a way of 0.15 is the last and one
  // of 0.5 is not. The test is negated so that a speed that is not a number ends the flight as
  // well.
  return !(speed > 0 && std::isfinite(length) && length > speed * eng::delta());
}

void ACTVisualFxProjectile::Reset() {
  SCRIPTED(Reset);
  speed = 0;
  callback = nullptr;
  arrived = false;
  disappearDelay = kStay;
  Base::Reset();
}

void ACTVisualFxProjectile::OnUpdate() {
  SCRIPTED(OnUpdate);
  Approaching();
  CheckDisappear();
}

void ACTVisualFxProjectile::arriveAt(Vec3 point) {
  localPosition(point);
  arrived = true;
  // The flight is marked as over and the callback taken out before it runs, so a callback that
  // leads back here cannot be called twice.
  std::exchange(callback, nullptr).callIfAlive();
}

void ACTVisualFxProjectile::CheckDisappear() {
  SCRIPTED(CheckDisappear);
  if (!arrived) return;
  // The step of the arrival counts already: at 0.5 s a frame, the two seconds end with the fourth
  // step.
  disappearDelay -= eng::delta();
  if (disappearDelay <= 0) Stop();
}

// ---- Tracer

void ACTVisualFxTracer::Reset() {
  SCRIPTED(Reset);
  target = {};
  targetOffset = offset = {};
  _targetPosition.reset();
  Base::Reset();
}

void ACTVisualFxTracer::SetTarget(Handle<eng::Node> node) {
  SCRIPTED(SetTarget, node);
  target = node;
  // The place is noted at once, so the tracer has somewhere to fly even if the target is gone
  // before the first step.
  if (target) _targetPosition = target->pos() + offset;
}

void ACTVisualFxTracer::OnPlay() {
  SCRIPTED(OnPlay);
  // Only for a tracer that has seen no target. The point is fixed here, and turning the effect
  // later does not move it.
  if (!_targetPosition) _targetPosition = localPosition() + lookRotation(forward()) * targetOffset;
}

Vec3 ACTVisualFxTracer::GetCurTargetPosition() {
  SCRIPTED(GetCurTargetPosition);
  if (target) _targetPosition = target->pos() + offset;
  return _targetPosition.value_or(Vec3());
}

void ACTVisualFxTracer::Approaching() {
  SCRIPTED(Approaching);
  if (arrived) return;
  const Vec3 aim = GetCurTargetPosition();
  const Vec3 way = aim - localPosition();
  if (instance() && isFinite(aim)) instance()->lookAt(aim);
  if (isLastStep(way, speed)) return arriveAt(aim);
  // The last step was caught above, so this one cannot overshoot.
  localPosition(localPosition() + normalise(way) * (speed * eng::delta()));
}

// ---- Bullet

void ACTVisualFxBullet::Reset() {
  SCRIPTED(Reset);
  targetPosition = {};
  calcTargetLocation = ACTCalcTargetLocation::Auto;
  acceleration = _time = _ySpeedInit = _yPositionInit = _horizontalSpeed = 0;
  Base::Reset();
}

void ACTVisualFxBullet::OnPlay() {
  SCRIPTED(OnPlay);
  if (calcTargetLocation == ACTCalcTargetLocation::Custom)
    InitInCustom();
  else
    InitInAuto();
}

void ACTVisualFxBullet::InitInAuto() {
  SCRIPTED(InitInAuto);
  // Here the speed is meant over the ground, in InitInCustom along the straight line. For a target
  // 30 away and 40 up at speed 10, this plans 3 s and the other 5 s.
  planFlight(GetHorizontalDirection().length() / speed);
}

void ACTVisualFxBullet::InitInCustom() {
  SCRIPTED(InitInCustom);
  planFlight(targetPosition.distance(localPosition()) / speed);
}

// Without a time of flight it keeps no speed, and so arrives with its first step.
void ACTVisualFxBullet::planFlight(float seconds) {
  _yPositionInit = localPosition().y;
  // Solves height = v * t + a * t * t / 2 for v. With no difference in height, 2 s and
  // acceleration -10, v is 10: the bullet is 5 up after 1 s and back at 0 after 2 s.
  _ySpeedInit = (targetPosition.y - _yPositionInit) / seconds - seconds * acceleration / 2;
  _horizontalSpeed = seconds > 0 && std::isfinite(_ySpeedInit) ? GetHorizontalDirection().length() / seconds : 0;
}

Vec3 ACTVisualFxBullet::GetHorizontalDirection() const {
  SCRIPTED(GetHorizontalDirection);
  return (targetPosition - localPosition()).flat();
}

void ACTVisualFxBullet::Approaching() {
  SCRIPTED(Approaching);
  if (arrived) return;
  const Vec3 way = GetHorizontalDirection();
  // Only the way over the ground decides about the arrival; the height follows from the time.
  if (isLastStep(way, _horizontalSpeed)) return Arrive();
  _time += eng::delta();
  Vec3 next = localPosition() + normalise(way) * (_horizontalSpeed * eng::delta());
  // Worked out from the start each time, so rounding does not add up over the frames.
  next.y = _yPositionInit + _ySpeedInit * _time + _time * _time * acceleration / 2;
  // It must look before it moves: afterwards the point would be its own place.
  if (instance() && isFinite(next)) instance()->lookAt(next);
  localPosition(next);
}

void ACTVisualFxBullet::Arrive() {
  SCRIPTED(Arrive);
  arriveAt(targetPosition);
}
