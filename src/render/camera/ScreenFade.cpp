/*
 * Covers a camera's view with a quad of one colour: start makes the quad and its material, and
 * update keeps the quad 20 units ahead of the camera and passes on the current colour.
 */
#include "render/camera/ScreenFade.h"

#include "assets/ShaderRuntime.h"
#include "engine/world/Renderer.h"
#include "render/camera/imageSteps.h"

DESCRIBE(ScreenFade)

void ScreenFade::start() {
  _Material = eng::Material::of(ShaderRuntime::Find("TESSIK2/PostProcess/ScreenFade"));
  _Material->queue = eng::Material::kSeeThrough + 1000;  // over everything else
  _Quad = eng::primitive("quad");
  _Quad->get<eng::MeshRenderer>()->shared(_Material);
}

void ScreenFade::update() {
  const eng::Camera* camera = node().get<eng::Camera>();
  if (camera && _Quad) _Quad->pos(inFrontOf(*camera, 20));
  _Material->set("_Color", _Color);
}
