/*
 * Turns finger touches and mouse input into a wanted camera distance, pitch and yaw. A device
 * class decides in its OnUpdate whether a gesture begins, goes on or ends, and the shared zoom and
 * turn classes do the arithmetic and hold the state between frames. UpdateRange, UpdateArgs and
 * then Start have to run before the first update, since they supply the limits and the starting
 * point. The results stay in fields for the camera to read, and the zoom scale is also written to
 * the local cache.
 */
#include "world/cameras/gestures.h"

#include "combat/movement/inputStates.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "kernel/Method.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/system/platform_helper.h"
#include "ui/panels/UIManager.h"

DESCRIBE(CameraGesture, TouchScaleMotion, FingerScaleMotion, MouseScaleMotion, TouchRotateMotion, FingerRotateMotion,
         MouseRotateMotion)

void CameraGesture::OnStart() { SCRIPTED(OnStart); }
void CameraGesture::OnUpdate() { SCRIPTED(OnUpdate); }

void CameraGesture::UpdateRange(float top, float right, float bottom, float left) {
  SCRIPTED(UpdateRange, top, right, bottom, left);
  // Fractions become pixels here, once, with the screen size of this moment: a left of 0.5 on a
  // screen 1920 wide gives 960. After a change of size the range has to be set again.
  low_ = Vec2(left, bottom) * eng::screen().size();
  high_ = Vec2(right, top) * eng::screen().size();
}
bool CameraGesture::CheckRange(float x, float y) const {
  SCRIPTED(CheckRange, x, y);
  return x >= low_.x && x <= high_.x && y >= low_.y && y <= high_.y;
}
bool CameraGesture::CheckFullUI() const {
  SCRIPTED(CheckFullUI);
  return !UIManager::Instance()->HasFullScreenPanel();
}
int32_t CameraGesture::GetStickFingerId() const {
  SCRIPTED(GetStickFingerId);
  return ControlStickState::fingerId;
}

std::vector<eng::Touch> CameraGesture::freeTouches() const {
  std::vector<eng::Touch> touches = eng::input().touches();
  // The finger on the stick must not count, or walking with one finger while dragging with another
  // would look like a pinch.
  std::erase_if(touches, [&](const eng::Touch& touch) { return touch.finger == GetStickFingerId(); });
  return touches;
}

// ---- Zoom

TouchScaleMotion::TouchScaleMotion(float distanceDefaultScale) : distanceScale(distanceDefaultScale) {
  const auto texts = LocalCache::Read<List<std::string>>(LocalName::TouchCameraScale);
  const std::optional<float> stored = texts && texts->size() > 0 ? tryParse<float>((*texts)[0]) : std::nullopt;
  // A stored scale replaces the default only if it parses and lies between 0 and 1; otherwise the
  // default stands.
  if (stored && *stored >= 0 && *stored <= 1) distanceScale = *stored;
}

void TouchScaleMotion::WriteLocalCache() const {
  SCRIPTED(WriteLocalCache);
  LocalCache::Write(LocalName::TouchCameraScale, make<List<std::string>>(std::vector{toTextG(distanceScale)}), 0);
}

void TouchScaleMotion::Start(float targetDistance, float targetRotationX, bool keepTouchesScale) {
  SCRIPTED(Start, targetDistance, targetRotationX, keepTouchesScale);
  _maxDistance = targetDistance;
  _maxRotationX = targetRotationX;
  // Without keepTouchesScale the saved scale is overwritten too, so the next run also begins all
  // the way out.
  if (!keepTouchesScale) {
    distanceScale = 1;
    WriteLocalCache();
  }
  // Needs the near limit from UpdateArgs. With limits 2 and 10, a scale of 0.5 gives 6.
  curDistance = lerp(_minDistance, _maxDistance, distanceScale);
  status = TouchStatus::IDLE;
  OnStart();
}

void TouchScaleMotion::UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX) {
  SCRIPTED(UpdateArgs, touchDistance2Distance, minDistance, minRotationX);
  sensitivity_ = touchDistance2Distance;
  _minDistance = minDistance;
  _minRotationX = minRotationX;
}

float TouchScaleMotion::scaleAt(float distance) const {
  const float range = _maxDistance - _minDistance;
  // The reverse of the lerp in Start. Limits that nearly meet, or are swapped, count as all the
  // way out, which also avoids a division by zero.
  return range < 0.001f ? 1 : (distance - _minDistance) / range;
}
float TouchScaleMotion::GetRotationXByDistance(float distance) const {
  SCRIPTED(GetRotationXByDistance, distance);
  // The pitch follows the distance in a straight line: from 10 degrees near to 40 far, a scale of
  // 0.5 gives 40 - 30 * 0.5 = 25.
  return _maxRotationX - (_maxRotationX - _minRotationX) * (1 - scaleAt(distance));
}

void TouchScaleMotion::begin() {
  status = TouchStatus::TOUCHING;
  distance = curDistance;
  rotationX = GetRotationXByDistance(distance);
}
void TouchScaleMotion::zoomTo(float wanted) {
  // The near limit is applied last, so it wins if the two limits are ever swapped.
  distance = std::max(std::min(wanted, _maxDistance), _minDistance);
  distanceScale = scaleAt(distance);
  rotationX = GetRotationXByDistance(distance);
}
void TouchScaleMotion::end() {
  // Device classes call this in every frame without a gesture; the check keeps the cache from
  // being written each time.
  if (!isActive()) return;
  status = TouchStatus::IDLE;
  curDistance = distance;
  WriteLocalCache();
}

void FingerScaleMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  const std::vector<eng::Touch> touches = freeTouches();
  if (touches.size() < 2) return end();
  if (touches[0].phase != eng::TouchPhase::Moved && touches[1].phase != eng::TouchPhase::Moved) return;
  const Vec2 one = touches[0].position, other = touches[1].position;
  // Measured from the spread and distance at the beginning, so rounding doesn't add up over
  // frames. From distance 8 and 200 pixels, a spread of 300 at a sensitivity of -0.01 gives 7.
  if (isActive()) return zoomTo(curDistance + (one.distance(other) - _beginTouchDistance) * sensitivity_);
  // Range and panels matter only for the beginning; a pinch under way may leave the range.
  if (!CheckRange(one.x, one.y) || !CheckRange(other.x, other.y) || !CheckFullUI()) return;
  _beginTouchDistance = one.distance(other);
  begin();
}

void MouseScaleMotion::OnStart() {
  SCRIPTED(OnStart);
  _endTime = 0;
}

void MouseScaleMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  constexpr float kAxisPerLine = 0.1f;
  const float axis = eng::input().wheel() * kAxisPerLine;
  // With the wheel at rest, a gesture lives on until the glide time is over.
  if (axis == 0 && (!isActive() || eng::frameRealTimeD() >= _endTime)) {
    _lastAxis = 0;
    return end();
  }
  if (!isActive()) {
    const Vec2 mouse = eng::input().mouse(), screen = eng::screen().size();
    if (!CheckFullUI() || mouse.x < 0 || mouse.x > screen.x || mouse.y < 0 || mouse.y > screen.y) return;
    begin();
  }
  // A stronger step, or one the other way, takes over and restarts the glide time. Weaker steps in
  // the same direction change neither.
  if (axis != 0 && ((axis < 0) != (_lastAxis < 0) || std::abs(axis) > std::abs(_lastAxis))) {
    _lastAxis = axis;
    _endTime = eng::frameRealTimeD() + _scrollDuration;
  }
  // The kept step is applied again in each frame, which makes the glide. An axis of 0.1 at a
  // sensitivity of 5 brings the camera 0.5 nearer per frame.
  zoomTo(distance - sensitivity_ * _lastAxis);
}

// ---- Turn

void TouchRotateMotion::Start(float targetRotationY) {
  SCRIPTED(Start, targetRotationY);
  _originalRotationY = targetRotationY;
  _rotationYOffset = rotationY = 0;
  status = TouchStatus::IDLE;
  OnStart();
}
void TouchRotateMotion::UpdateArgs(float touchDistanceToRotation) {
  SCRIPTED(UpdateArgs, touchDistanceToRotation);
  _touchDistanceToRotation = touchDistanceToRotation;
}
bool TouchRotateMotion::InControlStick() const {
  SCRIPTED(InControlStick);
  return ControlStickState::strength > 0;
}

bool TouchRotateMotion::CheckRotateRange(Vec2 position) {
  SCRIPTED(CheckRotateRange, position);
  if (!_firstMousePosition) _firstMousePosition = position;
  const Vec2 drag = position - *_firstMousePosition;
  // True below 60 degrees from the horizontal: a drag of (10, 10) passes as 10 > 7.07, one of (4,
  // 10) fails as 4 < 5.39. On the first call the drag is zero and fails.
  return std::abs(drag.x) > drag.length() / 2;
}

void TouchRotateMotion::begin() {
  // The first gesture sets out from the yaw given to Start; later ones go on from the yaw already
  // reached.
  if (rotationY == 0) rotationY = _originalRotationY;
  status = TouchStatus::TOUCHING;
}
void TouchRotateMotion::turnBy(float pixels) {
  _rotationYOffset = std::fmod(_rotationYOffset + pixels * _touchDistanceToRotation, 360.f);
  // From 350 degrees, 100 pixels at 0.2 make 370, which wraps to 10. fmod keeps the sign, so
  // turning the other way can give negative angles.
  rotationY = std::fmod(_originalRotationY + _rotationYOffset, 360.f);
}
void TouchRotateMotion::end() {
  if (!isActive()) return;
  status = TouchStatus::IDLE;
  _firstMousePosition.reset();
}

void FingerRotateMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  const std::vector<eng::Touch> touches = freeTouches();
  if (touches.size() != 1) return end();
  const eng::Touch& touch = touches[0];
  if (touch.phase != eng::TouchPhase::Moved) return;
  if (isActive()) return turnBy(touch.movement.x);
  // CheckRotateRange comes last because it notes the starting point, which should happen only once
  // the other conditions hold.
  if (CheckRange(touch.position.x, touch.position.y) && CheckFullUI() &&
      std::abs(touch.movement.x) >= _startRotateMinDistance && CheckRotateRange(touch.position))
    begin();
}

void MouseRotateMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (!eng::input().button()) return end();
  // The position is noted in each update with the button down, before the gesture is active too,
  // so that its first turn is measured from the previous update and doesn't jump.
  const Vec2 mouse = eng::input().mouse(), last = std::exchange(_lastMousePosition, mouse);
  if (isActive()) return turnBy(mouse.x - last.x);
  const bool isOverUi = !GameData::platform_helper::InEditorPlatform() && eng::pointerOverUi();
  if (CheckRange(mouse.x, mouse.y) && !InControlStick() && CheckFullUI() && !isOverUi && CheckRotateRange(mouse))
    begin();
}
