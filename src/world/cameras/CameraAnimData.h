#pragma once
#include "kernel/Type.h"

// The parameters of one camera shake.
class CameraAnimData : public Object {
  CLASS(CameraAnimData, Object);
  FIELD(0, int32_t, priority);
  FIELD(0, float, xSwing);  // how far it swings
  FIELD(0, float, ySwing);
  FIELD(0, float, zSwing);
  FIELD(0, float, xRate);
  FIELD(0, float, yRate);
  FIELD(0, float, zRate);
  FIELD(0, int32_t, xDir);  // the sign of the first speed
  FIELD(0, int32_t, yDir);
  FIELD(0, int32_t, zDir);
  FIELD(0, float, xRateA);  // what a rate gains per second
  FIELD(0, float, yRateA);
  FIELD(0, float, zRateA);
  FIELD(0, float, attenuateOddsX);  // what is left of a swing after a frame
  FIELD(0, float, attenuateOddsY);
  FIELD(0, float, attenuateOddsZ);
  FIELD(0, float, xSpeed);
  FIELD(0, float, ySpeed);
  FIELD(0, float, zSpeed);

  // The new speeds, in the direction of the given ones, `dt` seconds after the shake began.
  void UpdateSpeed(float& xSpeed, float& ySpeed, float& zSpeed, float dt) const;
};
