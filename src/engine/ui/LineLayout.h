#pragma once
#include "engine/ui/ChildLayout.h"

namespace eng {

// Children one after the other.
class LineLayout : public ChildLayout {
  CLASS(LineLayout, ChildLayout);
  PROPERTY(float, spacing, change, 0);
  PROPERTY(bool, resize, change, false);   // gives each child its natural size
  PROPERTY(bool, stretch, change, false);  // shares free room among them, and makes them as large as the node across

  Vec2 naturalSize() override;

 protected:
  explicit LineLayout(bool vertical) : vertical_(vertical) {}
  void apply() override;

 private:
  Vec2 sizeOf(const Rectangle& child) const;
  Vec2 turn(Vec2 v) const { return vertical_ ? Vec2(v.y, v.x) : v; }  // x along the line
  bool vertical_;
};

class HorizontalLayout : public LineLayout {
  CLASS(HorizontalLayout, LineLayout);
  HorizontalLayout() : LineLayout(false) {}
};
class VerticalLayout : public LineLayout {
  CLASS(VerticalLayout, LineLayout);
  VerticalLayout() : LineLayout(true) {}
};

}  // namespace eng
