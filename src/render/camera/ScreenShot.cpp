/*
 * Renders what a camera sees into a borrowed texture and hands the caller an opaque copy. The
 * plain shot draws the view once. The blurred one draws the background, shrinks and blurs it,
 * stretches it over the full picture again and then draws the chosen objects on top. Redirected
 * lends the camera to the borrowed picture, so after a shot the camera has its own target,
 * viewport, layers and clear mode back.
 */
#include "render/camera/ScreenShot.h"

#include "engine/layers.h"
#include "engine/world/Renderer.h"
#include "kernel/List.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "render/camera/imageSteps.h"

DESCRIBE(ScreenShot)
OPEN_STATIC(ScreenShot, GetScreenShot, &ScreenShot::GetScreenShot);
OPEN_STATIC(ScreenShot, GetBackgroundBlurScreenShotByList, &ScreenShot::GetBackgroundBlurScreenShotByList);
OPEN_STATIC(ScreenShot, GetBackgroundBlurScreenShot, &ScreenShot::GetBackgroundBlurScreenShot);

namespace {
// Lets a camera draw into a picture until the end of the scope.
class Redirected {
 public:
  Redirected(eng::Camera& camera, const Ref<eng::Texture>& picture)
      : camera_(camera),
        target_(std::exchange(camera.target, picture)),
        viewport_(std::exchange(camera.viewport, {0, 0, 1, 1})) {}
  ~Redirected() {
    camera_.target = target_;
    camera_.viewport = viewport_;
    camera_.layers = layers_;
    camera_.clear = clear_;
  }

 private:
  // Stays the first member, because the initialisers of layers_ and clear_ read through it.
  eng::Camera& camera_;
  const Ref<eng::Texture> target_;
  const Rect viewport_;
  const uint32_t layers_ = camera_.layers;
  const eng::Camera::Clear clear_ = camera_.clear;
};

// The picture is only borrowed, so the caller gets a texture of its own. Without the material this
// is a plain copy.
ScreenShot::Picture opaqueCopy(const ScreenShot::Picture& picture, const Ref<eng::Material>& resetAlpha) {
  const auto copy = eng::RenderTexture::create(picture->width(), picture->height());
  picture->filter = eng::RenderTexture::Filter::Point;
  if (resetAlpha) resetAlpha->set("_NewAlpha", 1.f);
  eng::drawImage(picture, copy, resetAlpha.get());
  return copy;
}

std::vector<Handle<eng::Node>> drawnPartsOf(const std::vector<Handle<eng::Node>>& objects) {
  std::vector<Handle<eng::Node>> parts;
  for (const auto& object : objects)
    if (object)
      for (const eng::Renderer* renderer : object->below<eng::Renderer>()) parts.push_back(&renderer->node());
  return parts;
}
}  // namespace

ScreenShot::Picture ScreenShot::GetScreenShot(eng::Camera* camera) {
  const Borrowed picture(trunc32(camera->pixels().width), trunc32(camera->pixels().height), 8);
  // Declared after the picture, so that the camera gets its old target back before the picture
  // returns to the pool.
  const Redirected redirected(*camera, picture);
  eng::drawView(*camera);
  return opaqueCopy(picture, drawableMaterial("TESSIK2/PostProcess/ResetAlpha"));
}

ScreenShot::Picture ScreenShot::GetBackgroundBlurScreenShotByList(eng::Camera* camera,
                                                                  const std::vector<Handle<eng::Node>>& objects) {
  constexpr float kSpread = 1.f / 280;
  const auto shrink = drawableMaterial("TESSIK2/PostProcess/Downsample4x");
  const auto blur = drawableMaterial("TESSIK2/PostProcess/GaussBlur7");
  const auto resetAlpha = drawableMaterial("TESSIK2/PostProcess/ResetAlpha");
  if (!shrink || !blur || !resetAlpha) return nullptr;
  const int width = int(camera->pixels().width), height = int(camera->pixels().height);
  const Borrowed picture(width, height, 16), small(width / 4, height / 4);
  const Redirected redirected(*camera, picture);
  const auto foreground = drawnPartsOf(objects);
  const uint32_t apart = eng::bit(eng::layerOf("RenderSeparate"));

  camera->layers &= ~apart;
  eng::drawView(*camera, nullptr, foreground);
  // The offset is one pixel of the full picture: at a width of 1920, small is 480 wide and the
  // offset is 1 / (480 * 4).
  drawSpread(picture, small, *shrink, quarterOffset(*small));
  // The x offset is scaled by height / width so that the blur is equally wide both ways: at 1920 x
  // 1080, 0.00201 * 1920 and 0.00357 * 1080 are both about 3.86 pixels.
  blurBothWays(small, *blur, {kSpread / picture->width() * picture->height(), kSpread});
  eng::drawImage(small, picture);

  camera->layers = apart;
  // Keeps the blurred picture, which the second view is drawn over.
  camera->clear = eng::Camera::Clear::Nothing;
  eng::drawView(*camera, nullptr, foreground);
  return opaqueCopy(picture, resetAlpha);
}

ScreenShot::Picture ScreenShot::GetBackgroundBlurScreenShot(eng::Camera* camera, Handle<eng::Node> object) {
  return GetBackgroundBlurScreenShotByList(camera, {object});
}
