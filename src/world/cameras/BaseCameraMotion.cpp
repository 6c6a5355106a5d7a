/*
 * Gives camera motions their frame time, the share of a move due in this frame, and a place on an
 * orbit round the focus point.
 */
#include "world/cameras/BaseCameraMotion.h"

#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(CameraData, BaseCameraMotion)
OPEN_METHOD(BaseCameraMotion, GetCameraType, &BaseCameraMotion::GetCameraType);

float BaseCameraMotion::deltaTime() const {
  GETTER(deltaTime);
  return ignoreTimeScale ? eng::rawDelta() : eng::delta();
}

float BaseCameraMotion::shareOfFrame(float adjustTime) const {
  // A 0.02 s frame of a 0.1 s move gives 0.2; a time of 0 finishes at once.
  return adjustTime > 0 ? clamp01(deltaTime() / adjustTime) : 1;
}

void BaseCameraMotion::orbit(Vec3 angles, float distance) {
  // The position comes first, as lookAt turns the camera from where it stands.
  camera->pos(data->focusPoint - Quat::euler(angles.x, angles.y, 0) * Vec3(0, 0, distance));
  camera->lookAt(data->focusPoint);
}
