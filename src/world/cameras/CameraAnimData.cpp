/*
 * Sets each axis's speed from its swing and growing rate, keeping direction.
 */
#include "world/cameras/CameraAnimData.h"

#include "kernel/Method.h"

DESCRIBE(CameraAnimData)

void CameraAnimData::UpdateSpeed(float& xSpeed, float& ySpeed, float& zSpeed, float dt) const {
  SCRIPTED(UpdateSpeed, xSpeed, ySpeed, zSpeed, dt);
  auto update = [dt](float& speed, float swing, float rate, float growth) {
    // Swing 0.5, rate 2, growth 1 after 1 second: 0.5 * 3 * 4 = 6.
    float next = swing * (rate + growth * dt) * 4;
    speed = speed > 0 ? next : -next;
  };
  update(xSpeed, xSwing, xRate, xRateA);
  update(ySpeed, ySwing, yRate, yRateA);
  update(zSpeed, zSwing, zRate, zRateA);
}
