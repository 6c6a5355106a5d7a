/*
 * Gives a collider its Body in the CollisionWorld while it is active.
 */
#include "engine/world/Collider.h"

#include "engine/world/CollisionWorld.h"

DESCRIBE(eng::Collider, eng::BoxCollider, eng::CapsuleCollider, eng::MeshCollider, eng::Ground)

namespace eng {

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::enable() {
  body_ = std::make_unique<Body>(*this);
  collisionWorld().add(*body_);
}

void Collider::disable() {
  if (body_) collisionWorld().remove(*body_);
  body_ = nullptr;
}

void Collider::reshape() {
  if (!body_) return;
  body_->reshape();
  // Without this mark, catchUp would pass over the group, and the new measures would wait for a
  // move.
  Node::moved |= uint64_t(1) << body_->group;
}

}  // namespace eng
