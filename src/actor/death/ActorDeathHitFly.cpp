/*
 * Moves a thrown body toward its target while the base class counts down its time. MoveByMovement
 * must follow Start, as it reads the actor's position; it fixes the target, the speed and whether
 * a wall cuts the way short. Each update then takes one step until the target is reached or the
 * speed is used up. A flight cut short by a wall may go on once, toward the point that
 * RayRefectionInfo works out.
 */
#include "actor/death/ActorDeathHitFly.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/ACTSystemTools.h"
#include "actor/death/RayRefectionInfo.h"
#include "engine/layers.h"
#include "engine/time.h"
#include "engine/world/physics.h"
#include "kernel/Method.h"

DESCRIBE(ActorDeathHitFly)

static constexpr float kWallSight = 10;

void ActorDeathHitFly::Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType) {
  SCRIPTED(Start, actor, disappearTime, disappearType);
  actor->animationController->Reset();
  actor->animationController->PlayAction(ACTAnimationActionID::BLOW_AIR);
  Base::Start(actor, disappearTime, disappearType);
}

float ActorDeathHitFly::GetSinkDuration() const {
  SCRIPTED(GetSinkDuration);
  // With a flyingTime of 1.5 a body that sinks starts to do so after 1.5 seconds and goes after
  // 7.5.
  return flyingTime;
}

// ---- Setting out

void ActorDeathHitFly::MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix,
                                      bool checkCrashWall) {
  SCRIPTED(MoveByMovement, targetPosition, baseSpeed, accelerate, needFix, checkCrashWall);
  Reset(targetPosition, baseSpeed, accelerate, needFix, checkCrashWall);
}

void ActorDeathHitFly::Reset(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix,
                             bool checkCrashWall) {
  SCRIPTED(Reset, targetPosition, baseSpeed, accelerate, needFix, checkCrashWall);
  // On a new flight this leaves the speed at 0, so the first update lands the body where it is.
  if (baseSpeed == 0 || !isFinite(targetPosition)) return;
  const Vec3 position = _actor->position();
  // Set before FixTargetPosition, which hands it on to RayRefectionInfo.
  oldTargetPosition = targetPosition;
  _moveTargetPosition = needFix ? FixTargetPosition(position, targetPosition) : targetPosition;
  // The exact comparison works because FixTargetPosition returns the target unchanged when no wall
  // is near enough. Without needFix there is thus no bounce.
  _isCrashWall = checkCrashWall && _moveTargetPosition != targetPosition;
  _moveBaseSpeed = baseSpeed;
  _accelerate = accelerate;
  _actor->SetLayer2("Air", false);
  // The point opposite the target: at 2 and bound for 5, the body looks toward -1.
  _actor->FaceTo(position - (targetPosition - position));
}

// Three rays, so that no shoulder goes through a wall.
Vec3 ActorDeathHitFly::FixTargetPosition(Vec3 sourcePosition, Vec3 targetPosition) {
  SCRIPTED(FixTargetPosition, sourcePosition, targetPosition);
  const Vec3 direction = normalise(targetPosition - sourcePosition);
  const float radius = _actor->actorController->GetRadius();
  const Vec3 shoulder = normalise(_actor->right()) * (0.9f * radius);
  // Starting from the length of the flight leaves out walls behind the target; after that only a
  // nearer hit replaces the last one.
  float nearest = sourcePosition.distance(targetPosition);
  for (const Vec3 origin : {sourcePosition, sourcePosition + shoulder, sourcePosition - shoulder}) {
    const eng::RayHit hit = eng::ray(origin, direction, kWallSight, eng::maskOf({"Wall"}));
    if (!hit || hit.distance >= nearest) continue;
    nearest = hit.distance;
    // With a radius of 0.5, a wall at 4 gives a stop at 3, and a wall at 0.8 gives 0, so the body
    // stays where it is.
    targetPosition = sourcePosition + direction * std::max(0.f, nearest - 2 * radius);
    _RayRefectionInfo = make<RayRefectionInfo>();
    _RayRefectionInfo->SetInfo({origin, direction}, hit, oldTargetPosition);
  }
  return targetPosition;
}

// ---- Flying

void ActorDeathHitFly::OnUpdate() {
  SCRIPTED(OnUpdate);
  // Must come before the base step, which leaves BEGIN.
  if (deathState == DeathState::BEGIN) _isFlying = true;
  Base::OnUpdate();
  if (_actor && _isFlying) UpdateHitFlyMovement();
}

void ActorDeathHitFly::UpdateHitFlyMovement() {
  SCRIPTED(UpdateHitFlyMovement);
  if (!(_moveBaseSpeed > 0)) return land();
  const Vec3 position = _actor->position();
  const Vec3 way = (_moveTargetPosition - position).flat();
  // The rest of the way is shorter than one step, so the body is put on the target; a full step
  // would overshoot it.
  if (way.length() < _moveBaseSpeed * eng::delta()) {
    land();
    _actor->position(position + way);
    // Comes after land, which clears _isFlying, because the bounce sets it again. The exchange
    // allows one bounce per flight.
    if (std::exchange(_isCrashWall, false)) ResetForCrashWall();
    return;
  }
  _actor->actorController->Move(normalise(way) * _moveBaseSpeed, false);
  // In the air the speed holds. On the ground a speed of 8 with an acceleration of -20 falls to 6
  // in 0.1 seconds, and at 0 the next update lands the body.
  if (_actor->actorState->OnGround) _moveBaseSpeed = std::max(0.f, _moveBaseSpeed + _accelerate * eng::delta());
}

void ActorDeathHitFly::land() {
  _actor->actorController->Stop();
  _isFlying = false;
}

void ActorDeathHitFly::ResetForCrashWall() {
  SCRIPTED(ResetForCrashWall);
  _isFlying = ResetTarget(CalcRefectPosition());
  // Relies on the results that CalcRefectPosition has just left in _RayRefectionInfo.
  if (_RayRefectionInfo->IsChangeAvatarModel()) _actor->forward(_RayRefectionInfo->avatarRotation());
}

Vec3 ActorDeathHitFly::CalcRefectPosition() {
  SCRIPTED(CalcRefectPosition);
  // Measured from the origin of the ray that hit, which may be a shoulder, so that it can be
  // compared with the distance of the hit.
  _RayRefectionInfo->allDistance = oldTargetPosition.distance(_RayRefectionInfo->castRay.origin);
  return _RayRefectionInfo->CalcReflectPosition();
}

bool ActorDeathHitFly::ResetTarget(Vec3 targetPosition) {
  SCRIPTED(ResetTarget, targetPosition);
  _moveTargetPosition = targetPosition;
  // After the bounce the body keeps the speed it has left until it reaches the new target.
  _accelerate = 0;
  return true;
}
