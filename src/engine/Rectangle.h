#pragma once
#include "kernel/maths.h"

namespace eng {

class Camera;
class Node;

// The flat side of a node: x right, y up, in canvas units. One state, seen in many ways, all computed on read; a parent
// without rectangle has no size.
class Rectangle {
 public:
  explicit Rectangle(Node& node) : node_(node) {}
  Node& node() const { return node_; }
  Rectangle(Node& node, const Rectangle& other);

  Vec2 anchorLo() const { return anchorLo_; }  // fractions of the parent's size
  Vec2 anchorHi() const { return anchorHi_; }
  Vec2 pivot() const { return pivot_; }            // fraction of the own size
  Vec2 at() const { return settled().at_; }        // the pivot, from its place between the anchors
  Vec2 extra() const { return settled().extra_; }  // size beyond that of the anchor rectangle
  Vec2 cornerLo() const { return at() - pivot_ * extra_; }
  Vec2 cornerHi() const { return at() + (Vec2(1, 1) - pivot_) * extra_; }

  // Anchors and pivot leave `at` and `extra`, so the picture may move; a corner leaves the opposite one.
  void anchorLo(Vec2 v);
  void anchorHi(Vec2 v);
  void anchors(Vec2 lo, Vec2 hi);
  void pivot(Vec2 v);
  void at(Vec2 v) { at_ = v; }
  void extra(Vec2 v);
  void cornerLo(Vec2 v);
  void cornerHi(Vec2 v);

  Vec2 size() const;
  float width() const { return size().x; }
  float height() const { return size().y; }
  void size(Vec2 v) { extra(extra() + v - size()); }  // keeps the anchors and the pivot's place
  void setWidth(float w) { size({w, height()}); }
  void setHeight(float h) { size({width(), h}); }
  Rect box() const;  // in the node's own space, whose origin is the pivot

  // Lower left, upper left, upper right, lower right.
  std::array<Vec3, 4> localCorners() const;
  std::array<Vec3, 4> worldCorners() const;
  Rect boxIn(const Node& above) const;  // the upright box around them, in the space of a node above

  // The place under a point of the screen, from the pivot; none when the camera can't see it there. Without a camera
  // the world is measured in pixels. Camera::toScreen is the inverse.
  std::optional<Vec2> fromScreen(Vec2 pixels, const Camera* camera) const;

  // Where `at` is measured from, in the parent's space.
  Vec2 anchorPoint() const;

  // Hangs it from the upper left corner of its parent: x to the right, y down, both to its own upper left corner.
  void hang(Vec2 corner, Vec2 size);

  // Layouts do their work when a rectangle is read after a change: how many there are, and how often anything changed
  // that they may depend on.
  static inline int layouts = 0;
  static inline uint64_t changes = 0;

 private:
  const Rectangle& settled() const {
    if (layouts) [[unlikely]]
      settle();
    return *this;
  }
  void settle() const;
  Vec2 parentSize() const;
  void resized();

  Node& node_;
  Vec2 anchorLo_{0, 1}, anchorHi_{0, 1}, pivot_{0, 1}, at_, extra_;
};

}  // namespace eng
