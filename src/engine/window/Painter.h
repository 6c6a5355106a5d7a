#pragma once
#include "engine/window/CanvasPainter.h"
#include "engine/window/Letters.h"
#include "engine/window/WorldPainter.h"

namespace eng {

// Makes the picture by carrying out the frame's record of draws: for each view the world and then its canvases. The
// canvases that have no camera come last.
class Painter {
 public:
  void paint();
  Gpu& gpu() { return gpu_; }

 private:
  void paintAll();
  void paint(const ViewDraw& view);
  void paint(const ImageDraw& image);
  void paintCanvases(const Camera* camera, const Mat4& worldToClip);
  void paintTools(const Mat4& pixelsToClip);

  float density_ = 0;  // pixels of the screen for a unit
  Gpu gpu_;
  Letters letters_{&gpu_.sheet()};
  Shading shading_{gpu_};
  WorldPainter world_{gpu_, shading_};
  CanvasPainter canvases_{gpu_, &world_};
};

}  // namespace eng
