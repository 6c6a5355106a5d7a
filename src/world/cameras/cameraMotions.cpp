/*
 * Moves the camera in three ways: following a target at a distance, going to a place and angles,
 * or going to a place while looking at a target. Start takes the camera's present state as the
 * beginning, and OnUpdate adds the frame's time to _duration and steps the values that still run.
 * Goals and durations are read from data in each step, so they have to be filled in before Start.
 */
#include "world/cameras/cameraMotions.h"

#include "kernel/Method.h"
#include "tables/system/platform_helper.h"
#include "world/cameras/CameraUtil.h"
#include "world/cameras/touchesMotions.h"

DESCRIBE(RotationTargetMotion, RotationPositionMotion, TargetPositionMotion)

// ---- Following

void RotationTargetMotion::InitParams() {
  SCRIPTED(InitParams);
  // The parameter lists the time, the minimum speed and then the distance from which the focus
  // point jumps.
  CameraUtil::readParam(229, {&_focusPointAdjustTime, &_focusPointMinSpeed, &_focusPointOffset});
}

bool RotationTargetMotion::IsAdjusting() const {
  SCRIPTED(IsAdjusting);
  return _rotation.runs || _distance.runs;
}
void RotationTargetMotion::Stop() {
  SCRIPTED(Stop);
  _rotation.runs = _distance.runs = false;
}

void RotationTargetMotion::Start() {
  SCRIPTED(Start);
  // The gesture reader is made at the first Start and kept for later ones, and with it the
  // player's zoom.
  if (!_touchesMotion && GameData::platform_helper::InTouchPlatform()) _touchesMotion = make<FingerTouchesMotion>();
  if (!_touchesMotion) _touchesMotion = make<MouseTouchesMotion>();
  // The asked distance and angles are noted before a kept zoom replaces them in the data.
  originalDistance = data->targetDistance;
  originalRotation = data->targetRotation;
  if (CanTouch()) {
    _touchesMotion->OnStart(originalDistance, originalRotation.x, originalRotation.y, keepTouchesScale);
    if (keepTouchesScale) {
      data->targetDistance = _touchesMotion->curDistance();
      data->targetRotation.x = _touchesMotion->GetRotationXByDistance(data->targetDistance);
    }
  }
  _duration = 0;
  _rotation.start(camera->localEuler());
  // The way begins at the real distance to the target; with no target it begins at the goal.
  _distance.start(data->target ? data->target->pos().distance(camera->pos()) : data->targetDistance);
  // A value without a duration gets its step now and doesn't wait for the next frame.
  if (data->rotationDuration <= 0 || data->distanceDuration <= 0) OnUpdate();
}

void RotationTargetMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  // Gestures have to wait until both the rotation and the distance have arrived or were stopped.
  if (IsAdjusting()) {
    _duration += deltaTime();
    if (_rotation.runs)
      _rotation.step(data->targetRotation, _duration, data->rotationDuration, data->rotationAccelerateRate);
    if (_distance.runs) _distance.step(data->targetDistance, _duration, data->distanceDuration);
  } else if (CanTouch()) {
    obeyGestures();
  }
  UpdateFocusPoint();
  UpdateCamera();
}

void RotationTargetMotion::obeyGestures() {
  _touchesMotion->OnUpdate();
  if (_touchesMotion->scaleStatus() == TouchStatus::TOUCHING) {
    _distance.value = _touchesMotion->distance();
    _rotation.value.x = _touchesMotion->rotationX();
  }
  if (_touchesMotion->rotateStatus() == TouchStatus::TOUCHING)
    _rotation.value.y = data->targetRotation.y = _touchesMotion->rotationY();
}

void RotationTargetMotion::UpdateFocusPoint() {
  SCRIPTED(UpdateFocusPoint);
  if (!data->target) return;
  const Vec3 goal = data->target->pos();
  // With an offset of 5, a target 3 away is trailed, while one 8 away, as after a teleport, is
  // taken over at once.
  const bool jumps = goal.distance(data->focusPoint) >= _focusPointOffset;
  data->focusPoint = jumps ? goal : trail(data->focusPoint, goal, _focusPointAdjustTime, _focusPointMinSpeed);
}

void RotationTargetMotion::UpdateCamera() {
  SCRIPTED(UpdateCamera);
  orbit(_rotation.value, _distance.value);
}

bool RotationTargetMotion::CanTouch() const {
  SCRIPTED(CanTouch);
  return false;
}
bool RotationTargetMotion::IsScaled() const {
  SCRIPTED(IsScaled);
  return _touchesMotion && _touchesMotion->distanceScale() < 1;
}
void RotationTargetMotion::UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX,
                                      float touchDistanceToRotation) {
  SCRIPTED(UpdateArgs, touchDistance2Distance, minDistance, minRotationX, touchDistanceToRotation);
  _touchesMotion->UpdateArgs(touchDistance2Distance, minDistance, minRotationX, touchDistanceToRotation);
}
void RotationTargetMotion::UpdateRange(float top, float right, float bottom, float left) {
  SCRIPTED(UpdateRange, top, right, bottom, left);
  _touchesMotion->UpdateRange(top, right, bottom, left);
}

// ---- To a place and angles

bool RotationPositionMotion::IsAdjusting() const {
  SCRIPTED(IsAdjusting);
  return _rotation.runs || _position.runs;
}
void RotationPositionMotion::Stop() {
  SCRIPTED(Stop);
  _rotation.runs = _position.runs = false;
}

void RotationPositionMotion::Start() {
  SCRIPTED(Start);
  _duration = 0;
  _rotation.start(camera->localEuler());
  _position.start(camera->pos());
  if (data->rotationDuration <= 0 || data->positionDuration <= 0) OnUpdate();
}

void RotationPositionMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  // Once both have arrived, the camera is no longer written to and stays where it is.
  if (!IsAdjusting()) return;
  _duration += deltaTime();
  if (_rotation.runs)
    _rotation.step(data->targetRotation, _duration, data->rotationDuration, data->rotationAccelerateRate);
  if (_position.runs) _position.step(data->targetPosition, _duration, data->positionDuration);
  UpdateCamera();
}

void RotationPositionMotion::UpdateCamera() {
  SCRIPTED(UpdateCamera);
  camera->pos(_position.value);
  camera->localEuler(_rotation.value);
}

// ---- To a place, looking at the target

bool TargetPositionMotion::IsAdjusting() const {
  SCRIPTED(IsAdjusting);
  return _position.runs;
}
void TargetPositionMotion::Stop() {
  SCRIPTED(Stop);
  _position.runs = false;
}

void TargetPositionMotion::Start() {
  SCRIPTED(Start);
  _duration = 0;
  _position.start(camera->pos());
  if (data->positionDuration <= 0) OnUpdate();
}

void TargetPositionMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (IsAdjusting()) {
    _duration += deltaTime();
    _position.step(data->targetPosition, _duration, data->positionDuration);
    camera->pos(_position.value);
  }
  // This runs after the arrival too, so the camera keeps looking at a target that moves on.
  UpdateCamera();
}

// The smallest turns are damped, so that the picture doesn't tremble with the target.
void TargetPositionMotion::UpdateCamera() {
  SCRIPTED(UpdateCamera);
  if (!data->target) return;
  const Vec3 from = camera->localEuler();
  // The full turn is made first, as its size can't be known before; a damped one then replaces it.
  camera->lookAt(*data->target);
  const Vec3 to = camera->localEuler();
  const float angle = from.angle(to), seconds = data->rotationDuration;
  // Here rotationDuration sets the damping, not an end time. With 4 seconds, a minimum speed of
  // 0.005 and a turn of 0.04, the speed is 0.01, so 1 - 1/4 of the turn is made, or 0.03. Turns of
  // 0.05 and more, or at most at the minimum speed, stay whole.
  if (angle > 0 && angle < 0.05f && seconds > 0 && angle / seconds > data->rotationMinSpeed)
    camera->localEuler(lerp(from, to, 1 - 1 / seconds));
}
