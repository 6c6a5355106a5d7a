/*
 * Answers rays, ball sweeps and overlaps from the collision world. A cast becomes a Course, which
 * checks its input once, skips bodies whose bounding boxes it can't touch and tests the shapes of
 * the others. It then gives the nearest hit or all of them in order of distance. The overlap
 * doesn't use a Course, but asks with a temporary ball.
 */
#include "engine/world/physics.h"

#include "engine/world/CollisionWorld.h"

namespace eng {

namespace {
// The way of a point or a ball. One that is no way at all has the length 0.
struct Course {
  static constexpr float kLongest = 1e5f;

  Course(Vec3 origin, Vec3 towards, float far, float radius = 0) : origin(origin), radius(radius) {
    const float size = towards.length();
    // The negated comparisons also catch values that are no numbers. Leaving early keeps the
    // length at 0, on which forHits stops before any search.
    if (!isFinite(origin) || !std::isnormal(size) || !(far > 0) || !(radius >= 0 && radius < kLongest)) return;
    direction = towards / size;
    length = std::min(far, kLongest);
  }

  // Narrows the part of the way that lies within the box, axis by axis, and succeeds if something
  // is left. For a box from 4 to 6 ahead, a ray of length 10 enters near 4 and leaves near 6; one
  // of length 3 has to leave at 3, before it enters.
  bool crosses(const btDbvtVolume& box) const {
    const btVector3 from = toBullet(origin), along = toBullet(direction);
    float enters = 0, leaves = length;
    for (int axis = 0; axis < 3; axis++) {
      // Growing the box by the radius lets the ball be treated as a point, and the small margin
      // allows for rounding.
      const float low = box.Mins()[axis] - radius - 1e-3f - from[axis],
                  high = box.Maxs()[axis] + radius + 1e-3f - from[axis];
      // A way parallel to these sides can't be divided by its direction; it misses if it starts
      // outside them, and otherwise this axis sets no limit.
      if (along[axis] == 0 && (low > 0 || high < 0)) return false;
      if (along[axis] == 0) continue;
      enters = std::max(enters, std::min(low / along[axis], high / along[axis]));
      leaves = std::min(leaves, std::max(low / along[axis], high / along[axis]));
    }
    return enters <= leaves;
  }

  RayHit meet(Body& body) const {
    return radius > 0 ? body.sweep(btSphereShape(radius), origin, direction, length)
                      : body.ray(origin, direction, length);
  }

  template<class F> void forHits(uint32_t layers, const F& take) const {
    if (length == 0) return;
    collisionWorld().search(
        CollisionWorld::withCharacters(layers), [&](auto& box) { return crosses(box); },
        [&](Body& body) {
          if (const RayHit hit = meet(body)) take(hit);
        });
  }

  RayHit firstHit(uint32_t layers) const {
    RayHit first;
    forHits(layers, [&](const RayHit& hit) {
      // At equal distances the hit found first stays.
      if (!first || hit.distance < first.distance) first = hit;
    });
    return first;
  }

  std::vector<RayHit> allHits(uint32_t layers) const {
    std::vector<RayHit> hits;
    forHits(layers, [&](const RayHit& hit) { hits.push_back(hit); });
    // A stable sort keeps hits at equal distance in the order of the search.
    std::ranges::stable_sort(hits, {}, &RayHit::distance);
    return hits;
  }

  Vec3 origin, direction;
  float radius, length = 0;
};
}  // namespace

RayHit ray(Vec3 origin, Vec3 direction, float length, uint32_t layers) {
  return Course(origin, direction, length).firstHit(layers);
}

RayHit ray(const Collider& only, Vec3 origin, Vec3 direction, float length) {
  // All hits on the layer are looked through, because another collider may lie in front of the
  // wanted one.
  for (const RayHit& hit : rayAll(origin, direction, length, bit(only.node().layer)))
    if (hit.collider == &only) return hit;
  return {};
}

// If both ends are the same point, the direction is zero and nothing is met.
RayHit line(Vec3 from, Vec3 to, uint32_t layers) { return ray(from, to - from, from.distance(to), layers); }

std::vector<RayHit> rayAll(Vec3 origin, Vec3 direction, float length, uint32_t layers) {
  return Course(origin, direction, length).allHits(layers);
}

RayHit sphereCast(Vec3 origin, float radius, Vec3 direction, float length, uint32_t layers) {
  return Course(origin, direction, length, radius).firstHit(layers);
}

std::vector<RayHit> sphereCastAll(Vec3 origin, float radius, Vec3 direction, float length, uint32_t layers) {
  return Course(origin, direction, length, radius).allHits(layers);
}

std::vector<Collider*> overlapSphere(Vec3 centre, float radius, uint32_t layers) {
  if (!isFinite(centre) || !(radius > 0)) return {};
  btSphereShape ball(std::min(radius, Course::kLongest));
  btCollisionObject object;
  object.setCollisionShape(&ball);
  object.setWorldTransform(toBullet(centre, {}));
  std::vector<Collider*> found;
  for (const Overlap& overlap : collisionWorld().overlaps(object, CollisionWorld::withCharacters(layers)))
    found.push_back(overlap.other);
  return found;
}

}  // namespace eng
