/*
 * Joins one zoom gesture and one turn gesture into a single object per kind of device. On
 * creation, made reads the shared parameters, lets the subclass build the fitting pair in OnInit
 * and then sets their screen range. After that, OnStart gives both their starting point, OnUpdate
 * runs them once a frame, and the getters hand out what they found.
 */
#include "world/cameras/touchesMotions.h"

#include "kernel/Method.h"
#include "world/cameras/CameraUtil.h"

DESCRIBE(BaseTouchesMotion, FingerTouchesMotion, MouseTouchesMotion)

void BaseTouchesMotion::made() {
  // These defaults mean the whole screen and a zoom all the way out.
  float top = 1, right = 1, bottom = 0, left = 0, defaultScale = 1;
  CameraUtil::readParam(203, {&top, &right, &bottom, &left});
  CameraUtil::readParam(213, {&defaultScale});
  // Has to come before UpdateRange, which uses the two gestures that OnInit makes.
  OnInit(defaultScale);
  UpdateRange(top, right, bottom, left);
}

void FingerTouchesMotion::OnInit(float distanceDefaultScale) {
  SCRIPTED(OnInit, distanceDefaultScale);
  float zoomPerPixel = 0, minDistance = 0, minPitch = 0, turnPerPixel = 0, leastDrag = 0;
  // The values are filled in by position, so this list must keep the order of the parameter's
  // entries. The mouse has its own order, with the glide time second.
  CameraUtil::readParam(202, {&zoomPerPixel, &minDistance, &minPitch, &turnPerPixel, &leastDrag});
  zoom_ = make<FingerScaleMotion>(distanceDefaultScale);
  turn_ = make<FingerRotateMotion>(leastDrag);
  UpdateArgs(zoomPerPixel, minDistance, minPitch, turnPerPixel);
}

void MouseTouchesMotion::OnInit(float distanceDefaultScale) {
  SCRIPTED(OnInit, distanceDefaultScale);
  float wheelSpeed = 0, glideTime = 0, minDistance = 0, minPitch = 0, turnPerPixel = 0;
  CameraUtil::readParam(210, {&wheelSpeed, &glideTime, &minDistance, &minPitch, &turnPerPixel});
  zoom_ = make<MouseScaleMotion>(distanceDefaultScale, glideTime);
  turn_ = make<MouseRotateMotion>();
  UpdateArgs(wheelSpeed, minDistance, minPitch, turnPerPixel);
}

void BaseTouchesMotion::OnStart(float targetDistance, float targetRotationX, float targetRotationY,
                                bool keepTouchesScale) {
  SCRIPTED(OnStart, targetDistance, targetRotationX, targetRotationY, keepTouchesScale);
  zoom_->Start(targetDistance, targetRotationX, keepTouchesScale);
  turn_->Start(targetRotationY);
}
void BaseTouchesMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  // Both see the same input in a frame. A second free finger ends the turn and may begin a pinch,
  // whereas wheel and mouse drag can run side by side.
  zoom_->OnUpdate();
  turn_->OnUpdate();
}
void BaseTouchesMotion::UpdateArgs(float touchDistance2Distance, float minDistance, float minRotationX,
                                   float touchDistanceToRotation) {
  SCRIPTED(UpdateArgs, touchDistance2Distance, minDistance, minRotationX, touchDistanceToRotation);
  zoom_->UpdateArgs(touchDistance2Distance, minDistance, minRotationX);
  turn_->UpdateArgs(touchDistanceToRotation);
}
void BaseTouchesMotion::UpdateRange(float top, float right, float bottom, float left) {
  SCRIPTED(UpdateRange, top, right, bottom, left);
  // The mouse zoom doesn't use this range when it begins; it tests the whole screen.
  zoom_->UpdateRange(top, right, bottom, left);
  turn_->UpdateRange(top, right, bottom, left);
}

int32_t BaseTouchesMotion::scaleStatus() const {
  GETTER(scaleStatus);
  return zoom_->status;
}
int32_t BaseTouchesMotion::rotateStatus() const {
  GETTER(rotateStatus);
  return turn_->status;
}
float BaseTouchesMotion::distance() const {
  // Set by a gesture and not by a start, so until one begins after a start, curDistance is the
  // value that fits.
  GETTER(distance);
  return zoom_->distance;
}
float BaseTouchesMotion::rotationX() const {
  GETTER(rotationX);
  return zoom_->rotationX;
}
float BaseTouchesMotion::distanceScale() const {
  GETTER(distanceScale);
  return zoom_->distanceScale;
}
float BaseTouchesMotion::curDistance() const {
  GETTER(curDistance);
  return zoom_->curDistance;
}
float BaseTouchesMotion::rotationY() const {
  GETTER(rotationY);
  return turn_->rotationY;
}
float BaseTouchesMotion::GetRotationXByDistance(float distance) const {
  SCRIPTED(GetRotationXByDistance, distance);
  // Doesn't clamp: a distance beyond the limits gives a pitch beyond its limits too.
  return zoom_->GetRotationXByDistance(distance);
}
