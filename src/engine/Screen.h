#pragma once
#include "kernel/maths.h"

namespace eng {

// The drawing surface of the device, in pixels from its lower left corner. A new size counts from the next frame on.
class Screen {
 public:
  Screen();
  Vec2 size() const { return size_; }
  Rect safeArea() const { return safeArea_; }                               // free of notches and rounded corners
  void resize(Vec2 size, Rect safeArea = {}) { next_ = {size, safeArea}; }  // without an area the whole screen is safe

 private:
  void refresh();
  Vec2 size_;
  Rect safeArea_;
  std::pair<Vec2, Rect> next_;
};
Screen& screen();

}  // namespace eng
