#pragma once
#include "engine/Camera.h"

namespace eng {

// Draws the graphics below its node. A root canvas fills the view of its camera, or without one the screen itself; one
// inside another is a part that can be switched and sorted on its own. Switched off, nothing of it is drawn or hit,
// while its nodes stay active.
class Canvas : public Component {
  CLASS(Canvas, Component);
  static constexpr uint32_t kTraits = kIsCanvas;

  PROPERTY(Handle<Camera>, camera, place);
  PROPERTY(float, planeDistance, place, 100);  // in front of the camera
  PROPERTY(float, scaleFactor, place, 1);      // pixels for one unit; a Scaler sets it
  FIELD(0, bool, ownSorting);                  // inside another canvas: sorted by its own order
  FIELD(0, int32_t, order);                    // higher ones draw later and are hit first, then the tree decides

  static Canvas* around(const Node& node);  // the nearest on the node or above; none
  bool isRoot() const;
  Canvas& root();
  int32_t sortOrder() const;  // its own, or that of the canvas it is sorted with

  void wake() override;
  void enable() override;
  void destroy() override;
  void parentChanged() override { place(); }

  void place();  // where the camera and the screen want a root to be
};

// All woken canvases, switched off ones too.
const std::vector<Canvas*>& canvases();
// The active ones that are sorted on their own, the lowest first.
std::vector<Canvas*> canvasesInOrder();

}  // namespace eng
