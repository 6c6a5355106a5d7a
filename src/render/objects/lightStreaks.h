#pragma once
#include "engine/Camera.h"
#include "render/objects/OnWhileVisible.h"

struct LightStreakSettings : Object {
  CLASS(LightStreakSettings, Object);
  STATIC_FIELD(bool, enableStreak, true);
  STATIC_FIELD(float, rayTestIntervalTime, 0.1f);
};

// A flare that faces the camera, and shrinks to nothing while its light is off the screen or hidden by something on the
// layer "LightStreakOccluder".
class LightStreakOcclusion : public eng::Component {
  CLASS(LightStreakOcclusion, eng::Component);
  FIELD(0, float, fadeTime, 0.5f);

  void start() override;
  void visible() override;
  void invisible() override;
  void late() override;

 private:
  void testOcclusion();
  bool isLightSeen(const eng::Camera& camera) const;

  enum class State { Shown, Growing, Shrinking } state = State::Shown;
  float fadingT = 0;
  Vec3 originalScale, startScale;
};

struct LightStreakEyeDependentSettings : Object {
  CLASS(LightStreakEyeDependentSettings, Object);
  STATIC_FIELD(bool, enableStreakEyeDependent, true);
};

// A glint on the underside of its parent: the larger, the better the light is mirrored into the camera.
class LightStreakEyeDependent : public OnWhileVisible {
  CLASS(LightStreakEyeDependent, OnWhileVisible);
  FIELD(0, float, lightDirX);
  FIELD(0, float, lightDirY);
  FIELD(0, float, lightDirZ);

  void start() override;
  void late() override;

 private:
  Vec3 originalScale, realNormal;
  Handle<eng::Camera> camera;
};
