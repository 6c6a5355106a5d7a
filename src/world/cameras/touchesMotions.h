/*
 * Declares the object through which a camera motion reads zoom and turn without knowing the
 * device; the base class forwards the calls, and the finger and mouse classes differ only in the
 * gestures and parameters they choose in OnInit.
 */
#pragma once
#include "world/cameras/gestures.h"

// The zoom and the turn of one kind of device.
class BaseTouchesMotion : public Object {
  CLASS(BaseTouchesMotion, Object);
  void made() override;
  void OnStart(float targetDistance, float targetRotationX, float targetRotationY, bool keepTouchesScale);
  void OnUpdate();
  void UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX, float touchDistanceToRotation);
  void UpdateRange(float top, float right, float bottom, float left);

  int32_t scaleStatus() const;
  int32_t rotateStatus() const;
  float distance() const;
  float rotationX() const;
  float distanceScale() const;
  float curDistance() const;
  float rotationY() const;
  float GetRotationXByDistance(float distance) const;

 protected:
  // Must set both zoom_ and turn_ before it returns, as made goes on to use them without a check.
  virtual void OnInit(float distanceDefaultScale) = 0;  // makes the two
  FIELD(0, Ref<TouchScaleMotion>, zoom_);
  FIELD(0, Ref<TouchRotateMotion>, turn_);
};

class FingerTouchesMotion : public BaseTouchesMotion {
  CLASS(FingerTouchesMotion, BaseTouchesMotion);
  void OnInit(float distanceDefaultScale) override;
};

class MouseTouchesMotion : public BaseTouchesMotion {
  CLASS(MouseTouchesMotion, BaseTouchesMotion);
  void OnInit(float distanceDefaultScale) override;
};
