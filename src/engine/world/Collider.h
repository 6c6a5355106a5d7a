#pragma once
#include "engine/Node.h"
#include "engine/world/Mesh.h"

namespace eng {

class Body;

// A shape that rays meet and movers run into (physics.h). It counts while it is active, on its node's layer, and turns
// and scales with its node. A trigger blocks nobody; the components of its node, and those of a solid visitor, hear
// `triggerEnter` and `triggerLeave`.
class Collider : public Component {
  CLASS(Collider, Component);
  FIELD(0, bool, trigger);
  Collider();
  ~Collider() override;

  Bounds bounds() const { return ownBounds().placed(node().matrix()); }  // in the world
  virtual Bounds ownBounds() const = 0;                                  // in the space of its node
  Body* body() const { return body_.get(); }                             // none while it is not active

  void enable() override;
  void disable() override;

 protected:
  void reshape();

 private:
  std::unique_ptr<Body> body_;
};

class BoxCollider : public Collider {
  CLASS(BoxCollider, Collider);
  PROPERTY(Vec3, size, reshape, Vec3::one);
  PROPERTY(Vec3, centre, reshape);
  Bounds ownBounds() const override { return {centre_, size_}; }
};

// Stands upright. One that is no higher than wide is a ball.
class CapsuleCollider : public Collider {
  CLASS(CapsuleCollider, Collider);
  PROPERTY(float, radius, reshape, 0.5f);
  PROPERTY(float, height, reshape, 2);
  PROPERTY(Vec3, centre, reshape);
  Bounds ownBounds() const override { return {centre_, {radius_ * 2, std::max(height_, radius_ * 2), radius_ * 2}}; }
};

class MeshCollider : public Collider {
  CLASS(MeshCollider, Collider);
  PROPERTY(Ref<Mesh>, mesh, reshape);
  Bounds ownBounds() const override { return mesh_ ? mesh_->bounds : Bounds(); }
};

// Level ground without end, at the height of its node.
class Ground : public Collider {
  CLASS(Ground, Collider);
  Bounds ownBounds() const override { return {{}, {1e6f, 0, 1e6f}}; }
};

}  // namespace eng
