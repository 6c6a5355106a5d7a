#pragma once
#include "engine/world/Collider.h"

namespace eng {

struct Overlap;

// A capsule that walks: it slides along walls and climbs slopes and steps. It has no gravity of its own. Triggers
// don't block it; the bodies of other characters block its steps, but never move it.
class CharacterController : public CapsuleCollider {
  CLASS(CharacterController, CapsuleCollider);
  static constexpr int32_t kSides = 1, kAbove = 2, kBelow = 4;
  FIELD(0, float, slopeLimit, 45);  // degrees
  FIELD(0, float, stepHeight, 0.3f);
  FIELD(0, uint32_t, blockedBy, ~0u);       // bits of layers
  FIELD(0, uint32_t, blockedByCharacters);  // the same for other characters
  FIELD(0, bool, sidesteps);                // gets round a character whose middle it walks at

  // Tells where it touched something. Before it returns, the components of its node hear `moveHit` once for each
  // collider touched. One that is not active stays, and so does one whose offset is no number.
  int32_t move(Vec3 offset);
  bool grounded() const { return touched_ & kBelow; }  // after the last move

 private:
  void leaveObstacles(Vec3 before, std::vector<Handle<Collider>>& obstacles);
  float stepInto(const Overlap& body, Vec3 before) const;
  static Vec3 sidestep(const Overlap& body);
  Vec3 wayOut(const Overlap& overlap);
  bool canStandOn(const Overlap& overlap) const;
  int32_t touched_ = 0;
};

}  // namespace eng
