#include "engine/world/CharacterController.h"

#include "engine/Stage.h"
#include "engine/world/CollisionWorld.h"

DESCRIBE(eng::CharacterController)

namespace eng {

// It goes in steps too short to pass through anything, and after each one leaves what it has run into.
int32_t CharacterController::move(Vec3 offset) {
  constexpr float kMostSteps = 2000;
  touched_ = 0;
  if (!body() || !isFinite(offset)) return 0;
  const float stride = std::max(0.02f, bounds().size.x / 4);
  const int steps = int(std::min(offset.length() / stride + 1, kMostSteps));
  std::vector<Handle<Collider>> obstacles;
  for (int i = 0; i < steps; i++) {
    const Vec3 before = node().pos();
    node().pos(before + offset / float(steps));
    leaveObstacles(before, obstacles);
  }
  const int32_t touched = touched_;
  for (auto& obstacle : obstacles)
    if (const Ref<Collider> other = obstacle.get())
      tellComponents(node(), "moveHit", [&](Component& c) { c.moveHit(*other); });
  return touched;
}

void CharacterController::leaveObstacles(Vec3 before, std::vector<Handle<Collider>>& obstacles) {
  constexpr int kTries = 6;  // the way out of one may lead into another
  constexpr float kGrazing = 1e-4f;
  for (int i = 0; i < kTries; i++) {
    collisionWorld().follow(*body());
    if (!body()->hasShape()) return;
    auto overlaps =
        collisionWorld().overlaps(body()->object, CollisionWorld::Groups(blockedByCharacters) << 32 | blockedBy);
    for (Overlap& o : overlaps)
      if (o.other->node().get<CharacterController>()) o.depth = std::min(o.depth, stepInto(o, before));
    std::erase_if(overlaps,
                  [&](auto& o) { return o.depth < kGrazing || o.other->trigger || o.other->node().isBelow(&node()); });
    if (overlaps.empty()) return;
    const Overlap deepest = std::ranges::max(overlaps, {}, &Overlap::depth);
    if (std::find(obstacles.begin(), obstacles.end(), deepest.other) == obstacles.end())
      obstacles.emplace_back(deepest.other);
    node().pos(node().pos() + wayOut(deepest));
    if (sidesteps && deepest.other->node().get<CharacterController>()) node().pos(node().pos() + sidestep(deepest));
  }
}

// Who walks straight at the middle of another character would stand before him for ever.
Vec3 CharacterController::sidestep(const Overlap& body) {
  constexpr float kShare = 0.01f;  // of the step that was taken back; the round body does the rest
  return Vec3::up.cross(body.normal) * (body.depth * kShare);
}

// The body of another character takes back no more than the step that led into it. Two who stand on one spot would push
// each other on for ever.
float CharacterController::stepInto(const Overlap& body, Vec3 before) const {
  return (before - node().pos()).dot(body.normal);
}

// Straight up from a floor and straight sideways from a wall: so it neither slips down a slope nor creeps up a cliff.
Vec3 CharacterController::wayOut(const Overlap& overlap) {
  const Vec3 sideways = overlap.normal.flat();
  if (canStandOn(overlap)) {
    touched_ |= kBelow;
    return Vec3::up * (overlap.depth / overlap.normal.y);
  }
  if (overlap.normal.y < -0.7f || sideways.lengthSquared() < 0.01f) {
    touched_ |= overlap.normal.y < 0 ? kAbove : kBelow;
    return overlap.normal * overlap.depth;
  }
  touched_ |= kSides;
  return sideways * (overlap.depth / sideways.lengthSquared());
}

bool CharacterController::canStandOn(const Overlap& overlap) const {
  const float leastUp = std::cos(slopeLimit * kToRadians);
  if (overlap.normal.y < 0.1f) return false;
  if (overlap.normal.y >= leastUp) return true;
  if (overlap.point.y - bounds().min().y > stepHeight) return false;
  // The edge of a step leans as a steep slope does: what lies just behind it tells them apart.
  const Vec3 behind = overlap.point - normalise(overlap.normal.flat()) * 0.05f;
  return ray(*overlap.other, behind + Vec3::up * stepHeight, -Vec3::up, 2 * stepHeight).normal.y >= leastUp;
}

}  // namespace eng
