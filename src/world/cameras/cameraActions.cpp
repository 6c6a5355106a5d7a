/*
 * Starts camera motions through CameraManager with the values set in a component's fields. The
 * shared update compares run with its state in the last frame and calls Run once when it goes on,
 * so run has to go off before it can start another.
 */
#include "world/cameras/cameraActions.h"

#include "kernel/Method.h"
#include "world/cameras/CameraManager.h"

DESCRIBE(CameraAction, RotateCamera, MoveCamera, CameraLookAt)

void CameraAction::update() {
  if (!std::exchange(_isRunning, run) && run) Run();
  // The switch turns itself off as it is read, so one click resets the view once.
  if (std::exchange(reset, false)) CameraManager::GetInstance()->ResetCameraInfo();
}

void CameraAction::Run() { SCRIPTED(Run); }
void RotateCamera::Run() {
  SCRIPTED(Run);
  CameraManager::GetInstance()->ChangeToRotationTargetMotion(target, rotation, rotationDuration, rotationAccelerateRate,
                                                             distance, distanceDuration, true, false);
}
void MoveCamera::Run() {
  SCRIPTED(Run);
  CameraManager::GetInstance()->ChangeToRotationPositionMotion(rotation, rotationDuration, rotationAccelerateRate,
                                                               position, positionDuration, true);
}
void CameraLookAt::Run() {
  SCRIPTED(Run);
  CameraManager::GetInstance()->ChangeToTargetPositionMotion(target, rotationDuration, rotationMinSpeed, targetPosition,
                                                             positionDuration, true);
}
