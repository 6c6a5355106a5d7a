#include "engine/window/Painter.h"

#include "engine/Engine.h"
#include "engine/Screen.h"
#include "engine/Stage.h"

namespace eng {

static std::vector<Camera*> camerasInOrder() {
  std::vector<Camera*> all;
  for (auto& scene : stage().scenes)
    for (auto& root : scene->roots)
      for (Camera* camera : root->below<Camera>())
        if (camera->active()) all.push_back(camera);
  std::stable_sort(all.begin(), all.end(), [](Camera* a, Camera* b) { return a->order < b->order; });
  return all;
}

void Painter::paint() {
  const Vec2 pixels = screen().size();
  const float density = std::min(pixels.x, pixels.y) / 720;
  if (density != letters_.density()) renewSheet(density);
  paintAll();
  if (!gpu_.sheet().overflowed()) return;
  renewSheet(density);  // with just what is needed now
  paintAll();
}

void Painter::renewSheet(float density) {
  gpu_.emptySheet();
  letters_.renew(density);
}

void Painter::paintAll() {
  const Rect all({}, screen().size());
  gpu_.beginPicture();
  gpu_.aim(nullptr, all);
  gpu_.clear(Color::black);
  for (auto& camera : camerasInOrder()) paint(*camera);

  Mat4 fromPixels = Mat4::pose({-1, -1, 0}, {}, {2 / all.width, 2 / all.height, -0.001f});
  gpu_.aim(nullptr, all);
  paintCanvases(nullptr, fromPixels);
}

void Painter::paint(Camera& camera) {
  gpu_.aim(camera.target.get(), camera.pixels());
  if (camera.clear != Camera::Clear::Nothing)
    gpu_.clear(camera.clear == Camera::Clear::Depth ? std::nullopt : std::optional(camera.background));
  paintCanvases(&camera, camera.projection() * camera.view());
}

void Painter::paintCanvases(const Camera* camera, const Mat4& worldToClip) {
  for (Canvas* canvas : canvasesInOrder())
    if (canvas->root().camera() == camera) canvases_.add(*canvas, worldToClip);
  canvases_.flush();
}

}  // namespace eng
