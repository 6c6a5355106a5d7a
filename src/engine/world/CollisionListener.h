#pragma once

namespace eng {

class Collider;

// A component that hears `triggerEnter` may derive from this, too. It then also hears when a solid collider of its node
// begins and ceases to reach into another solid one. Nothing has a mass: neither of the two is pushed away.
class CollisionListener {
 public:
  virtual ~CollisionListener() = default;
  virtual void collisionEnter(Collider& other) = 0;
  virtual void collisionLeave(Collider& other) = 0;  // not when either of the two was switched off or destroyed
};

}  // namespace eng
