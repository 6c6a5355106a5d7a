#pragma once
#include "world/cameras/BaseCameraMotion.h"

class BaseTouchesMotion;

// The usual camera: it follows the target at a pitch, a yaw and a distance. The player may zoom and turn it where the
// scripts answer CanTouch.
class RotationTargetMotion : public BaseCameraMotion {
  CLASS(RotationTargetMotion, BaseCameraMotion);
  FIELD(0, bool, keepTouchesScale);   // a start keeps the player's zoom
  FIELD(0, float, originalDistance);  // what the last start asked for
  FIELD(0, Vec3, originalRotation);
  void made() override { InitParams(); }

  bool IsAdjusting() const override;
  int32_t GetCameraType() const override { return CameraMotionType::ROTATION_TARGET; }
  void Start() override;
  void OnUpdate() override;
  void UpdateCamera() override;
  void Stop() override;
  void InitParams();
  void UpdateFocusPoint();

  bool CanTouch() const;
  bool IsScaled() const;
  void UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX, float touchDistanceToRotation);
  void UpdateRange(float top, float right, float bottom, float left);

 private:
  void obeyGestures();

  Transition<Vec3> _rotation;
  Transition<float> _distance;
  float _focusPointAdjustTime = 0, _focusPointMinSpeed = 0;
  float _focusPointOffset = 0;  // from this far behind, the focus jumps
  Ref<BaseTouchesMotion> _touchesMotion;
};

// Flies to a place and turns to given angles.
class RotationPositionMotion : public BaseCameraMotion {
  CLASS(RotationPositionMotion, BaseCameraMotion);
  bool IsAdjusting() const override;
  int32_t GetCameraType() const override { return CameraMotionType::ROTATION_POSITION; }
  void Start() override;
  void OnUpdate() override;
  void UpdateCamera() override;
  void Stop() override;

 private:
  Transition<Vec3> _rotation, _position;
};

// Flies to a place and keeps looking at the target.
class TargetPositionMotion : public BaseCameraMotion {
  CLASS(TargetPositionMotion, BaseCameraMotion);
  bool IsAdjusting() const override;
  int32_t GetCameraType() const override { return CameraMotionType::TARGET_POSITION; }
  void Start() override;
  void OnUpdate() override;
  void UpdateCamera() override;
  void Stop() override;

 private:
  Transition<Vec3> _position;
};
