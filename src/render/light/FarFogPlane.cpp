/*
 * Publishes the settings of the distant fog as global shader values and keeps its plane 20 units
 * ahead of the main camera. ResetFog turns distances into factors, so changed fields take effect
 * only after calling it again.
 */
#include "render/light/FarFogPlane.h"

#include "kernel/Method.h"
#include "render/camera/imageSteps.h"
#include "render/objects/materialOf.h"

DESCRIBE(FarFogPlane)
OPEN_METHOD(FarFogPlane, ResetFog, &FarFogPlane::ResetFog);

void FarFogPlane::start() {
  if (eng::Renderer* renderer = node().get<eng::Renderer>()) renderer->castsShadows = renderer->takesShadows = false;
  ResetFog();
}

void FarFogPlane::ResetFog() {
  fogSectionNormal = normalise(fogSectionNormal);
  eng::ShaderValues& globals = eng::globalShaderValues();
  globals.set("g_fogSectionNormal", Vec4(fogSectionNormal, 0));
  globals.set("g_fogSectionDistance", fogSectionDistance);
  // The default 12.5 gives 0.08; 0 stays 0 instead of being divided by.
  globals.set("g_fogTransition", fogTransition != 0 ? 1 / fogTransition : 0);
  globals.set("g_fogColor1", fogColor1);
  globals.set("g_fogColor2", fogColor2);
  globals.set("g_fogStart", fogStart);
  // The defaults give 1 / (50 - 10) = 0.025. Fog that is off or has no depth gets 0.
  globals.set("g_fogRange", fogEnable && fogEnd != fogStart ? fogIntensity / (fogEnd - fogStart) : 0);
  if (eng::Renderer* renderer = node().get<eng::Renderer>()) renderer->enabled(fogEnable);
}

void FarFogPlane::update() {
  const eng::Camera* camera = eng::mainCamera();
  if (!camera) return;
  node().pos(inFrontOf(*camera, 20));
  // Depends on the camera's current place, so it is renewed in every update.
  if (eng::Material* material = sharedMaterialOf(node()))
    material->set("_vpInverse", (camera->projection() * camera->view()).inverse());
}
