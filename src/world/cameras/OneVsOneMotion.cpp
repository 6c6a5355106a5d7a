/*
 * Keeps two fighters in view by orbiting a point between them. The distance from the own fighter
 * to that point, selfToCenter, goes into the curves for distance, pitch and side angle and also
 * picks the set of speeds. Start has to come before the updates, which trail on from the rotation,
 * focus point and distance it sets.
 */
#include "world/cameras/OneVsOneMotion.h"

#include "kernel/Method.h"
#include "world/cameras/CameraUtil.h"

DESCRIBE(OneVsOneMotion)

void OneVsOneMotion::InitParams() {
  SCRIPTED(InitParams);
  CameraUtil::Places places;
  // The places stand in the order of the numbers in the parameter: 9 for the curves, 3 single
  // values, then 8 for far and 8 for near, 28 in all.
  for (QuadraticFunctionParams* curve : {&_params.distanceParams, &_params.rotationXParams, &_params.thetaParams})
    places.insert(places.end(), {&curve->secondOrder, &curve->firstOrder, &curve->constant});
  places.insert(places.end(), {&_params.disSelfToCenterMax, &_params.threshold, &_params.thetaConstant});
  for (OneVsOneAdjustParams* pace : {&_params.farAdjustParams, &_params.nearAdjustParams})
    places.insert(places.end(), {&pace->centerPointAdjustTime, &pace->centerPointMinSpeed, &pace->distanceAdjustTime,
                                 &pace->distanceMinSpeed, &pace->rotationXAdjustTime, &pace->rotationXMinSpeed,
                                 &pace->rotationYAdjustTime, &pace->rotationYMinSpeed});
  CameraUtil::readParam(181, places);
}

Vec3 OneVsOneMotion::focusPoint() const {
  GETTER(focusPoint);
  return data->focusPoint;
}
bool OneVsOneMotion::IsAdjusting() const {
  SCRIPTED(IsAdjusting);
  return false;
}
void OneVsOneMotion::Stop() { SCRIPTED(Stop); }

void OneVsOneMotion::Start() {
  SCRIPTED(Start);
  rotation = startRotation;
  centre_ = data->focusPoint = startFocusPoint;
  distance = startFocusPoint.distance(camera->pos());
}

void OneVsOneMotion::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (self && opponent) frameFighters();
  const OneVsOneAdjustParams& pace = _params.GetAdjustParams(selfToCenter);
  theta = _params.GetTheta(selfToCenter);
  distance = trail(distance, _params.GetDistance(selfToCenter), pace.distanceAdjustTime, pace.distanceMinSpeed);
  rotation.x = trail(rotation.x, _params.GetRotationX(selfToCenter), pace.rotationXAdjustTime, pace.rotationXMinSpeed);
  if (self) turnBehindSelf(pace);
  data->focusPoint = trail(data->focusPoint, centre_, pace.centerPointAdjustTime, pace.centerPointMinSpeed);
  UpdateCamera();
}

void OneVsOneMotion::frameFighters() {
  const Vec3 way = opponent->pos() - self->pos();
  // The point lies halfway, but no further than the maximum: with 10 between the fighters and a
  // maximum of 4, it is 4 from the own one, not 5.
  selfToCenter = std::min(way.length() / 2, _params.disSelfToCenterMax);
  centre_ = self->pos() + normalise(way) * selfToCenter;
}

void OneVsOneMotion::turnBehindSelf(const OneVsOneAdjustParams& pace) {
  const Vec3 toSelf = normalise((self->pos() - centre_).flat()), toCamera = normalise((camera->pos() - centre_).flat());
  // Height is left out of both directions. At 50 degrees aside with a theta of 30, the excess is
  // 20; within theta the yaw stays as it is.
  const float excess = toSelf.angle(toCamera) - theta;
  if (excess <= 0) return;
  const float turn = std::max(excess * shareOfFrame(pace.rotationYAdjustTime), deltaTime() * pace.rotationYMinSpeed);
  rotation.y += toSelf.x * toCamera.z - toSelf.z * toCamera.x < 0 ? -turn : turn;
}

void OneVsOneMotion::UpdateCamera() {
  SCRIPTED(UpdateCamera);
  orbit(rotation, distance);
}
