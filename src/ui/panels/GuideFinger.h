#pragma once
#include "engine/Node.h"

// The animated finger that points at a button. It is made at its first use, and kept.
//   GuideFinger finger_{GuideFinger::kFirst};
//   finger_.show(button_.node(), {-100, 0});
class GuideFinger {
 public:
  enum Look { kFirst = 1, kSecond = 2 };
  explicit GuideFinger(Look look) : look_(look) {}

  // `place` counts from the target's upper left corner, y upward. Until the look is loaded nothing is shown.
  void show(eng::Node& target, Vec2 place);
  void hide();
  void release();  // gives its asset back, for an owner that ends

  static eng::Node* makeNode(Look look, eng::Node& parent);  // none until the look is loaded

 private:
  Look look_;
  Handle<eng::Node> node_;
  bool holdsAsset_ = false;
};
