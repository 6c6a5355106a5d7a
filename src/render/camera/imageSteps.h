#pragma once
#include "engine/Camera.h"
#include "engine/world/draws.h"
#include "engine/world/Material.h"
#include "engine/world/RenderTexture.h"

// What all effects on the picture are made of. One step is eng::drawImage(source, target, material, pass).

// A new material of a shader; none when that is missing or can't be drawn here.
Ref<eng::Material> drawableMaterial(const Ref<eng::Shader>& shader);
Ref<eng::Material> drawableMaterial(const std::string& shaderName);

// A render texture out of the pool, which goes back at the end of the scope.
class Borrowed : public Ref<eng::RenderTexture> {
 public:
  using Format = eng::RenderTexture::Format;
  Borrowed(int width, int height, int depthBits = 0, Format format = Format::Default);
  Borrowed(const Borrowed&) = delete;
  ~Borrowed() { eng::RenderTexture::giveBack(*this); }
};

// Draws with "_Offset" set to the distance between the places that the material reads.
void drawSpread(const Ref<eng::Texture>& source, const Ref<eng::Texture>& target, eng::Material& material, Vec2 offset);
// Blurs a picture in place: along x, then along y.
void blurBothWays(const Ref<eng::RenderTexture>& picture, eng::Material& blur, Vec2 offset);
// The offset for shrinking a picture into one with a quarter of its width and height.
Vec2 quarterOffset(const eng::Texture& small);

// The second camera gets the place and all settings of the first.
void copyCamera(const eng::Camera& from, eng::Camera& to);
// The same for drawing the first camera's view into the whole of a texture.
void aimLike(const eng::Camera& from, eng::Camera& to, const Ref<eng::Texture>& target);

// The point so far in front of a camera.
inline Vec3 inFrontOf(const eng::Camera& camera, float metres) {
  return camera.node().pos() + camera.node().forward() * metres;
}
// The main camera, else the one that draws now; none.
eng::Camera* viewingCamera();
