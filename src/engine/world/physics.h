#pragma once
#include "engine/world/Collider.h"

namespace eng {

// Questions to the active colliders, triggers included, on the layers whose bits are given (layers.h). They see every
// move at once; a collider whose node got another layer is found there from the next frame on at the latest.
// Directions need not have the length 1. A zero direction, or anything that is no number, meets nothing.

// All zero after a miss.
struct RayHit {
  Collider* collider = nullptr;
  Vec3 point, normal;
  float distance = 0;

  explicit operator bool() const { return collider; }
  Node* node() const { return collider ? &collider->node() : nullptr; }
};

constexpr uint32_t kAllLayers = ~0u;

// A ray doesn't meet a box or capsule that it starts in.
RayHit ray(Vec3 origin, Vec3 direction, float length = INFINITY, uint32_t layers = kAllLayers);
RayHit ray(const Collider& only, Vec3 origin, Vec3 direction, float length = INFINITY);
RayHit line(Vec3 from, Vec3 to, uint32_t layers = kAllLayers);
// Each collider once, the nearest first.
std::vector<RayHit> rayAll(Vec3 origin, Vec3 direction, float length = INFINITY, uint32_t layers = kAllLayers);

// The distance is how far the ball came.
RayHit sphereCast(Vec3 origin, float radius, Vec3 direction, float length, uint32_t layers = kAllLayers);
std::vector<RayHit> sphereCastAll(Vec3 origin, float radius, Vec3 direction, float length,
                                  uint32_t layers = kAllLayers);
std::vector<Collider*> overlapSphere(Vec3 centre, float radius, uint32_t layers = kAllLayers);  // the oldest first

}  // namespace eng
