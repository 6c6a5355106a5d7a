#pragma once
#include "engine/ui/Layout.h"

namespace eng {

// The base of layouts that place the active children of their node.
class ChildLayout : public Layout {
  CLASS(ChildLayout, Layout);
  PROPERTY(Vec4, padding, change);      // left, bottom, right, top
  PROPERTY(int32_t, align, change, 0);  // of the whole in its node, row by row: 0 upper left, 4 centre, 8 lower right
  bool placesChildren() const override { return true; }

 protected:
  std::vector<Rectangle*> children() const;
  Vec2 room() const;  // the node's size without the padding
  Vec2 paddingSize() const { return {padding_.x + padding_.z, padding_.y + padding_.w}; }
  // The upper left corner of something this large, from the node's upper left corner, down and right.
  Vec2 startFor(Vec2 size) const;
};

}  // namespace eng
