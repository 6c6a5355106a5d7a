#pragma once
#include "engine/window/CanvasPainter.h"
#include "engine/window/Letters.h"

namespace eng {

// Makes the picture: camera by camera the world and then the canvases, at last the canvases that have no camera.
class Painter {
 public:
  void paint();
  Gpu& gpu() { return gpu_; }

 private:
  void paintAll();
  void paint(Camera& camera);
  void paintCanvases(const Camera* camera, const Mat4& worldToClip);
  void renewSheet(float density);

  Gpu gpu_;
  Letters letters_{&gpu_.sheet()};
  CanvasPainter canvases_{gpu_};
};

}  // namespace eng
