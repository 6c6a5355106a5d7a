#pragma once
#include "engine/Camera.h"
#include "engine/templates/curveText.h"
#include "engine/world/lighting.h"
#include "engine/world/Material.h"
#include "render/objects/OnWhileVisible.h"

struct FakePointLightSettings : Object {
  CLASS(FakePointLightSettings, Object);
  STATIC_FIELD(bool, enableFakePointLight, true);  // only kept
  STATIC_FIELD(bool, bRealLight);                  // the lights' own spheres are drawn as lit volumes, too
  STATIC_FIELD(float, lightProbeIntensityScale, 4);
};

// A light that costs the engine nothing: it adds itself to the first light probe in its range.
class FakePointLight : public OnWhileVisible {
  CLASS(FakePointLight, OnWhileVisible);
  FIELD(0, Curve, intensityCurve);  // over the game's time; without keys it stays dark
  FIELD(0, Color, color, Color::black);
  FIELD(0, float, range);  // 0: half the node's scale along x
  FIELD(0, Vec3, offset);

  Vec3 Position() const { return _position; }
  float Range() const { return _range; }
  float Intensity() const { return _intensity; }
  void ClearLightProbes() { lightProbes.clear(); }
  static void AddSHPointLight(Color color, Vec3 position, float range, float intensity, eng::LightProbe& probe);
  static void AddSHDirectionalLight(Color color, Vec3 direction, float intensity, eng::LightProbe& probe);

  void wake() override;
  void enable() override;
  void update() override;
  void late() override;

 private:
  void setParams();
  void UpdateLightProbes();
  void showVolume(eng::Material& material);
  void CheckCameraInside(eng::Material& material);

  std::vector<int32_t> lightProbes;  // collected once
  Handle<eng::Camera> camera;
  bool isEyeInside = false;
  double loadedAt_ = 0;
  float _intensity = 0, _range = 0;
  Vec3 _position;
};
