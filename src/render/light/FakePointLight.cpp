/*
 * Imitates a point light by adding its colour to the spherical harmonics of one light probe. In
 * each update the light works out its intensity, range and position, which the later steps read,
 * so setParams has to run first. If bRealLight is set, it also passes these to the material of its
 * own sphere and switches that material's stencil settings when the eye enters or leaves the
 * sphere. PreFrame of the shared manager comes before the probe is changed, PostFrame in late.
 */
#include "render/light/FakePointLight.h"

#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/world/Collider.h"
#include "render/camera/imageSteps.h"
#include "render/light/LightProbesManager.h"
#include "render/objects/curveTime.h"
#include "render/objects/materialOf.h"

DESCRIBE(FakePointLightSettings, FakePointLight)

void FakePointLight::wake() { loadedAt_ = eng::gameTimeD(); }

void FakePointLight::enable() {
  if (eng::Collider* collider = node().get<eng::Collider>()) collider->enabled(false);
}

void FakePointLight::update() {
  LightProbesManager::instance().PreFrame();
  setParams();
  if (eng::Material* material = FakePointLightSettings::bRealLight ? ownMaterialOf(node()) : nullptr)
    showVolume(*material);
  UpdateLightProbes();
}

void FakePointLight::late() { LightProbesManager::instance().PostFrame(); }

void FakePointLight::setParams() {
  _intensity = valueAt(intensityCurve, eng::gameTimeD() - loadedAt_);
  // With no range set, a node scaled to 6 along x gets a range of 3.
  _range = range > 0 ? range : node().localScale().x / 2;
  _position = node().pos() + offset;
}

void FakePointLight::UpdateLightProbes() {
  LightProbesManager& manager = LightProbesManager::instance();
  if (!manager.bLevelStart) return;
  // Probes are looked up only while the list is empty, so a light that moves keeps its probe until
  // ClearLightProbes.
  if (lightProbes.empty()) manager.CollectLightProbes(_position, _range, lightProbes);
  // A negative index becomes a huge size_t and is turned away here as well.
  if (lightProbes.empty() || size_t(lightProbes[0]) >= manager.probes.size()) return;
  AddSHPointLight(color, _position, _range, _intensity * FakePointLightSettings::lightProbeIntensityScale,
                  manager.probes[lightProbes[0]]);
}

void FakePointLight::AddSHPointLight(Color color, Vec3 position, float range, float intensity, eng::LightProbe& probe) {
  const Vec3 toLight = position - probe.position;
  // The light fades smoothly and isn't cut off at its range: with a range of 4 it has half its
  // intensity at distance 4 and a fifth at 8.
  AddSHDirectionalLight(color, normalise(toLight), intensity / (toLight.lengthSquared() / (range * range) + 1), probe);
}

// The factors are the spherical harmonics of the second order.
void FakePointLight::AddSHDirectionalLight(Color color, Vec3 direction, float intensity, eng::LightProbe& probe) {
  const auto [x, y, z] = direction;
  const float dirFactors[9] = {0.2820948f,
                               -0.48860252f * y,
                               0.48860252f * z,
                               -0.48860252f * x,
                               1.0925485f * x * y,
                               -1.0925485f * y * z,
                               0.9461747f * (z * z - 0.33333334f),
                               -1.0925485f * x * z,
                               0.54627424f * (x * x - y * y)};
  // Walks through 27 values, nine for red, then green, then blue. They are added to what the probe
  // holds, so several lights can share one.
  float* coefficient = probe.coefficients.data();
  for (const float channel : {color.r, color.g, color.b})
    for (const float factor : dirFactors) *coefficient++ += channel * intensity * factor;
}

void FakePointLight::showVolume(eng::Material& material) {
  CheckCameraInside(material);
  material.set("_LightColor", color.withAlpha(_intensity));
  if (eng::mainCamera()) material.set("_LightPosVS", Vec4(eng::mainCamera()->view().point(_position), 1 / _range));
}

void FakePointLight::CheckCameraInside(eng::Material& material) {
  enum { kKeep = 0, kLessOrEqual = 4, kIncrement = 6, kDecrement = 7, kAlways = 8 };
  struct Stencil {
    std::string_view name;
    int inside, outside;
    bool isExpected = true;
  };
  // From outside, faces that pass the depth test count: a surface within the sphere gets +1 from
  // the front, one beyond it +1 - 1 = 0. From inside, the front faces lie behind the eye, so faces
  // that fail the test count instead: a surface within gets +1 from the back face, one beyond gets
  // 0.
  constexpr Stencil kStencils[] = {
      {"_ZComp", kAlways, kLessOrEqual, false},         {"_StencilCompFront", kAlways, kAlways},
      {"_StencilPassFrontOp", kKeep, kIncrement},       {"_StencilZFailFrontOp", kDecrement, kKeep, false},
      {"_StencilCompBack", kAlways, kAlways},           {"_StencilPassBackOp", kKeep, kDecrement},
      {"_StencilZFailBackOp", kIncrement, kKeep, false}};
  const bool isFirst = !camera;
  if (isFirst) camera = viewingCamera();
  if (!camera) return;
  const bool inside = camera->node().pos().distance(node().pos()) < std::abs(node().localScale().x) / 2;
  // Writes the settings only on a change, but always the first time, because the material may not
  // match the initial false yet.
  if (std::exchange(isEyeInside, inside) == inside && !isFirst) return;
  if (std::ranges::any_of(kStencils, [&](const Stencil& s) { return s.isExpected && !material.has(s.name); }))
    eng::warn("There is no properties in the materail : " + material.name);
  for (const Stencil& stencil : kStencils) material.set(stencil.name, float(inside ? stencil.inside : stencil.outside));
  if (inside) eng::warn("is Inside");
}
