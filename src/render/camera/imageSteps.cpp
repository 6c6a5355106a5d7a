/*
 * Provides the steps that the picture effects share: making materials only from supported shaders,
 * borrowing textures, blurring, and setting one camera up like another.
 */
#include "render/camera/imageSteps.h"

#include "assets/ShaderRuntime.h"
#include "engine/Node.h"

Ref<eng::Material> drawableMaterial(const Ref<eng::Shader>& shader) {
  return shader && shader->supported() ? eng::Material::of(shader) : nullptr;
}

Ref<eng::Material> drawableMaterial(const std::string& shaderName) {
  return drawableMaterial(ShaderRuntime::Find(shaderName));
}

// The filter is set on every borrowing, because users change it, as opaqueCopy does with Point.
Borrowed::Borrowed(int width, int height, int depthBits, Format format)
    : Ref(eng::RenderTexture::borrow(width, height, depthBits, format)) {
  get()->filter = eng::RenderTexture::Filter::Bilinear;
}

void drawSpread(const Ref<eng::Texture>& source, const Ref<eng::Texture>& target, eng::Material& material,
                Vec2 offset) {
  material.set("_Offset", Vec4(offset.x, offset.y, 0, 0));
  eng::drawImage(source, target, &material);
}

void blurBothWays(const Ref<eng::RenderTexture>& picture, eng::Material& blur, Vec2 offset) {
  // A draw can't read the texture it writes to, so the x pass goes into this one and the y pass
  // brings the result back.
  const Borrowed between(picture->width(), picture->height());
  drawSpread(picture, between, blur, {offset.x, 0});
  drawSpread(between, picture, blur, {0, offset.y});
}

Vec2 quarterOffset(const eng::Texture& small) { return {1.f / (small.width() * 4), 1.f / (small.height() * 4)}; }

void copyCamera(const eng::Camera& from, eng::Camera& to) {
  for (const Field& field : eng::Camera::classType().fields) field.copy(to, from);
  to.node().pos(from.node().pos());
  to.node().rot(from.node().rot());
}

void aimLike(const eng::Camera& from, eng::Camera& to, const Ref<eng::Texture>& target) {
  copyCamera(from, to);
  // These two replace what copyCamera has just taken over from the first camera.
  to.viewport = {0, 0, 1, 1};
  to.target = target;
}

eng::Camera* viewingCamera() { return eng::mainCamera() ? eng::mainCamera() : eng::drawingCamera(); }
