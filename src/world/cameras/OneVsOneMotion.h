#pragma once
#include "world/cameras/BaseCameraMotion.h"

struct QuadraticFunctionParams {
  float secondOrder = 0, firstOrder = 0, constant = 0;
  float GetFx(float x) const { return constant + secondOrder * x * x + firstOrder * x; }
};

// How slowly each value trails its goal.
struct OneVsOneAdjustParams {
  float centerPointAdjustTime = 0, centerPointMinSpeed = 0, distanceAdjustTime = 0, distanceMinSpeed = 0;
  float rotationXAdjustTime = 0, rotationXMinSpeed = 0, rotationYAdjustTime = 0, rotationYMinSpeed = 0;
};

// The view of a duel, by the distance h from the own fighter to the framed point.
struct OneVsOneParams {
  QuadraticFunctionParams distanceParams, rotationXParams, thetaParams;
  float disSelfToCenterMax = 0, threshold = 0, thetaConstant = 0;
  OneVsOneAdjustParams farAdjustParams, nearAdjustParams;

  float GetDistance(float h) const { return distanceParams.GetFx(h); }
  float GetRotationX(float h) const { return rotationXParams.GetFx(h); }
  float GetTheta(float h) const { return h < threshold ? thetaConstant : thetaParams.GetFx(h); }
  const OneVsOneAdjustParams& GetAdjustParams(float h) const {
    return h > threshold ? farAdjustParams : nearAdjustParams;
  }
};

// Frames two fighters, from behind the own one.
class OneVsOneMotion : public BaseCameraMotion {
  CLASS(OneVsOneMotion, BaseCameraMotion);
  FIELD(0, Handle<eng::Node>, self);
  FIELD(0, Handle<eng::Node>, opponent);
  FIELD(0, Vec3, startFocusPoint);
  FIELD(0, Vec3, startRotation);
  FIELD(0, Vec3, rotation);
  FIELD(0, float, distance);
  FIELD(0, float, selfToCenter);
  FIELD(0, float, theta);  // how many degrees the camera may stand aside
  Vec3 focusPoint() const;
  void made() override { InitParams(); }
  void InitParams();

  bool IsAdjusting() const override;
  int32_t GetCameraType() const override { return CameraMotionType::ONE_VS_ONE; }
  void Start() override;
  void OnUpdate() override;
  void UpdateCamera() override;
  void Stop() override;

 private:
  void frameFighters();
  void turnBehindSelf(const OneVsOneAdjustParams& pace);

  OneVsOneParams _params;
  Vec3 centre_;  // stays when a fighter is gone
};
