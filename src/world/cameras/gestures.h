#pragma once
#include "engine/Input.h"
#include "kernel/Enum.h"
#include "kernel/Type.h"

CONSTANTS(TouchStatus, IDLE = 0, TOUCHING = 1);

// Reads fingers or mouse once in a frame and keeps what they ask of the camera; it never moves the camera itself.
class CameraGesture : public Object {
  CLASS(CameraGesture, Object);
  FIELD(0, int32_t, status);  // a TouchStatus
  virtual void OnStart();
  virtual void OnUpdate();

  // Where it may begin, as fractions of the screen, from its lower left corner.
  void UpdateRange(float top, float right, float bottom, float left);
  bool CheckRange(float x, float y) const;
  bool CheckFullUI() const;  // no panel covers the screen
  int32_t GetStickFingerId() const;

 protected:
  bool isActive() const { return status == TouchStatus::TOUCHING; }
  std::vector<eng::Touch> freeTouches() const;  // all but that on the stick

 private:
  Vec2 low_, high_;
};

// ---- Zoom: the distance, and with it the pitch. Its position is kept from run to run.

class TouchScaleMotion : public CameraGesture {
  CLASS(TouchScaleMotion, CameraGesture);
  explicit TouchScaleMotion(float distanceDefaultScale);
  FIELD(0, float, distanceScale);  // 1: all the way out
  FIELD(0, float, distance);
  FIELD(0, float, rotationX);
  FIELD(0, float, curDistance);  // when the last gesture ended

  void Start(float targetDistance, float targetRotationX, bool keepTouchesScale);  // the far end
  void UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX);
  float GetRotationXByDistance(float distance) const;
  void WriteLocalCache() const;

 protected:
  void begin();
  void zoomTo(float wanted);
  void end();
  float sensitivity_ = 0;

 private:
  float scaleAt(float distance) const;
  float _maxDistance = 0, _maxRotationX = 0, _minDistance = 0, _minRotationX = 0;
};

class FingerScaleMotion : public TouchScaleMotion {  // a pinch
  CLASS(FingerScaleMotion, TouchScaleMotion);
  using TouchScaleMotion::TouchScaleMotion;
  void OnUpdate() override;

 private:
  float _beginTouchDistance = 0;
};

class MouseScaleMotion : public TouchScaleMotion {  // the wheel; it glides on for a while
  CLASS(MouseScaleMotion, TouchScaleMotion);
  MouseScaleMotion(float distanceDefaultScale, float scrollDuration)
      : TouchScaleMotion(distanceDefaultScale), _scrollDuration(scrollDuration) {}
  void OnStart() override;
  void OnUpdate() override;

 private:
  float _scrollDuration, _lastAxis = 0;
  double _endTime = 0;
};

// ---- Turn: the yaw, by a drag within 60 degrees of the horizontal.

class TouchRotateMotion : public CameraGesture {
  CLASS(TouchRotateMotion, CameraGesture);
  FIELD(0, float, rotationY);  // 0 until the first gesture
  void Start(float targetRotationY);
  void UpdateArgs(float touchDistanceToRotation);
  bool InControlStick() const;
  bool CheckRotateRange(Vec2 position);  // the first call only notes where the drag began

 protected:
  void begin();
  void turnBy(float pixels);
  void end();

 private:
  float _touchDistanceToRotation = 0, _originalRotationY = 0, _rotationYOffset = 0;
  std::optional<Vec2> _firstMousePosition;
};

class FingerRotateMotion : public TouchRotateMotion {
  CLASS(FingerRotateMotion, TouchRotateMotion);
  explicit FingerRotateMotion(float startRotateMinDistance) : _startRotateMinDistance(startRotateMinDistance) {}
  void OnUpdate() override;

 private:
  float _startRotateMinDistance;
};

class MouseRotateMotion : public TouchRotateMotion {
  CLASS(MouseRotateMotion, TouchRotateMotion);
  void OnUpdate() override;

 private:
  Vec2 _lastMousePosition;
};
