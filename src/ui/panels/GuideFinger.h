#pragma once
#include "engine/Node.h"

class ObjectPool;

// The animated finger that points at a button. It is made at its first use, kept, and ends with its owner.
//   GuideFinger finger_{GuideFinger::kFirst};
//   finger_.show(button_.node(), {-100, 0});
class GuideFinger {
 public:
  enum Look { kFirst = 1, kSecond = 2 };
  explicit GuideFinger(Look look) : look_(look) {}
  GuideFinger(const GuideFinger&) = delete;
  ~GuideFinger() { end(); }

  // `place` counts from the target's upper left corner, y upward. Until the look is loaded nothing is shown.
  void show(eng::Node& target, Vec2 place);
  void hide();

 private:
  void makeIn(eng::Node& parent);
  void end();

  Look look_;
  Handle<eng::Node> node_;
  Handle<ObjectPool> lender_;  // of the look; none: nothing is borrowed, or the client is ending
};
