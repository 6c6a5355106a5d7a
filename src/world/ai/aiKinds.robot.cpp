/*
 * Lets a creature look for players, monsters and drops, wander about, flee from strong opponents
 * and step aside from a skill being cast at close quarters. The searches share nearestFirst, which
 * sorts what lies within a radius, and isThreat, which weighs an opponent's threat value against a
 * limit. Steps that choose a place leave it in movePoint on the blackboard, and flight and
 * wandering also keep their own copy. An empty Vec3 means "no place found" between these methods.
 * Radii arrive in centimetres and are compared in metres.
 */
#include "world/ai/aiKinds.h"

#include "actor/ACTActor.h"
#include "combat/drops/EntityDropItem.h"
#include "combat/movement/MoveManager.h"
#include "core/random/TessikMathUtils.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityDummy.h"
#include "world/ground/PathUtils.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityRobotAI)
OPEN_NEW(EntityRobotAI, EntityCreature*);

// A radius of 500 takes in what is nearer than 5 metres, and the edge itself is outside. Filter
// and order both go through CalcDistance, so a scripted distance affects the two alike. Nothing
// here leaves out the creature itself; that is up to isWanted.
template<class Wanted> std::vector<Ref<Entity>> EntityRobotAI::nearestFirst(int32_t radius, Wanted isWanted) {
  std::vector<Ref<Entity>> found;
  const auto everybody = TessikWorld::Entities();
  for (const auto& entry : *everybody)
    if (const Ref<Entity> entity = entry.value;
        CalcDistance(entity.get()) < float(radius) * 0.01f && isWanted(entity.get()))
      found.push_back(entity);
  sortStable(found, [&](const auto& a, const auto& b) { return CalcDistance(a.get()) < CalcDistance(b.get()); });
  return found;
}

// Null is allowed, so that callers can pass a cast straight in: an entity of the wrong kind is
// simply no threat. The threat value is worked out only for somebody who can be hit.
bool EntityRobotAI::isThreat(EntityCreature* other, CmpType cmp, int32_t param, int32_t value) {
  return other && CheckCanBeAITarget(other) && CmpTypeMethod::Cmp(cmp, CalcThreatenValue(other, param), value);
}

bool EntityRobotAI::CheckCanBeAITarget(EntityCreature* creature) {
  SCRIPTED(CheckCanBeAITarget, creature);
  return canHit(creature);
}
float EntityRobotAI::CalcDistance(Entity* entity) {
  SCRIPTED(CalcDistance, entity);
  return groundDistanceTo(entity->position());
}

bool EntityRobotAI::ProcFindPlayer(int32_t distance, CmpType threatenCmp, int32_t threatenParam,
                                   int32_t threatenValue) {
  SCRIPTED(ProcFindPlayer, distance, threatenCmp, threatenParam, threatenValue);
  const auto found = nearestFirst(distance, [&](Entity* entity) {
    return isThreat(cast<EntityAvatar>(entity), threatenCmp, threatenParam, threatenValue);
  });
  return takeTarget(found.empty() ? nullptr : cast<EntityCreature>(found[0]));
}

// True can only come from walking to a drop. Drops need no threat test, and the nearest find
// decides: with a drop at 3 metres and a monster at 4, the creature goes for the drop.
bool EntityRobotAI::ProcFindMonsterItem(int32_t radius, CmpType threatenCmp, int32_t threatenParam,
                                        int32_t monsterThreatenValue) {
  SCRIPTED(ProcFindMonsterItem, radius, threatenCmp, threatenParam, monsterThreatenValue);
  const auto found = nearestFirst(radius, [&](Entity* entity) {
    return cast<EntityDropItem>(entity) ||
           isThreat(cast<EntityDummy>(entity), threatenCmp, threatenParam, monsterThreatenValue);
  });
  if (found.empty()) return takeTarget(nullptr);
  if (const auto monster = cast<EntityDummy>(found[0])) {
    blackBoard->AddFightingState();
    takeTarget(monster);
    // The monster is now the target and the fighting state is set, yet the step fails, as there is
    // nothing to walk to.
    return false;
  }
  blackBoard->movePoint = atHeight(found[0]->position(), _entity->position().y);
  return ProcMoveTo(0);
}

// Where no random point can be walked on, the player's position serves as the goal, so movePoint
// is filled in either case.
bool EntityRobotAI::ProcRandomMove() {
  SCRIPTED(ProcRandomMove);
  const Vec3 point = FindRandomMovePoint();
  blackBoard->movePoint = blackBoard->randomMovePoint = point == Vec3() ? PlayerAvatar::Player()->position() : point;
  blackBoard->randomMoveMark = true;
  return true;
}

// Goes through the bands in order, with two draws in each. One draw of x = 4 and z = 3.5 is
// mirrored into four corners, from (-4, -3.5) round to (-4, 3.5), and the first walkable one wins.
// maxList must have an entry for each one in minList.
Vec3 EntityRobotAI::FindRandomMovePoint() {
  SCRIPTED(FindRandomMovePoint);
  for (size_t band = 0; band < minList.size(); band++)
    for (int tries = 0; tries < 2; tries++) {
      const float x = TessikMathUtils::RandomFloat(minList.at(band), maxList.at(band));
      const float z = TessikMathUtils::RandomFloat(minList.at(band), maxList.at(band));
      for (const Vec3 offset : {Vec3(-x, 0, -z), Vec3(x, 0, -z), Vec3(x, 0, z), Vec3(-x, 0, z)})
        if (isWalkable(_entity->position() + offset)) return _entity->position() + offset;
    }
  return {};
}

// Flees from one or two threats. Three or more put it into the fighting state instead, and the
// step fails, as it does when nobody threatens.
bool EntityRobotAI::ProcTryFleeState(int32_t safeDistance, int32_t surroundDistance, int32_t threatenParam,
                                     int32_t threatenValue) {
  SCRIPTED(ProcTryFleeState, safeDistance, surroundDistance, threatenParam, threatenValue);
  const auto threats = nearestFirst(surroundDistance, [&](Entity* entity) {
    return isThreat(cast<EntityAvatar>(entity), CmpType::gt, threatenParam, threatenValue);
  });
  if (threats.size() > 2) blackBoard->AddFightingState();
  if (threats.empty() || threats.size() > 2) return false;
  const float safe = float(safeDistance) * 0.01f;
  const Vec3 point = threats.size() == 1 ? GetFleeMovePoint(threats[0]->id, safe)
                                         : GetFleeMovePoint(threats[0]->id, threats[1]->id, safe);
  if (point == Vec3() || !isWalkable(point)) return false;
  blackBoard->movePoint = blackBoard->fleeMovePoint = point;
  // Already within half a metre of the point, the creature isn't marked as fleeing, though the
  // step still succeeds.
  blackBoard->inFleeState = distanceTo(point) >= 0.5f;
  return true;
}

// Lies on the line from the threat through the creature, at the safe distance from the threat.
// With the threat at 0, the creature at 3 and a distance of 8, the point is 8. Levelling the
// heights first keeps the direction horizontal. The entity must exist.
Vec3 EntityRobotAI::GetFleeMovePoint(uint32_t ent, float safeDistance) {
  SCRIPTED(GetFleeMovePoint, ent, safeDistance);
  const Vec3 threat = atHeight(TessikWorld::GetEntity(ent)->position(), _entity->position().y);
  return FixTargetPosition(threat + normalise(_entity->position() - threat) * safeDistance);
}

// The crossing points of two circles are equally far from both threats. For threats at (0, 0) and
// (6, 0) and a distance of 5 they are (3, 4) and (3, -4); a creature at (3, 1) takes the first.
// Circles that don't meet give an empty Vec3. The height of 0 is replaced in FixTargetPosition.
Vec3 EntityRobotAI::GetFleeMovePoint(uint32_t ent1, uint32_t ent2, float safeDistance) {
  SCRIPTED(GetFleeMovePoint, ent1, ent2, safeDistance);
  const auto onGround = [](Vec3 point) { return Vec2(point.x, point.z); };
  const auto points = TessikMathUtils::GetIntersectionPointsOf2Circles(
      onGround(TessikWorld::GetEntity(ent1)->position()), safeDistance,
      onGround(TessikWorld::GetEntity(ent2)->position()), safeDistance);
  if (!points || points->size() == 0) return {};
  const Vec2 own = onGround(_entity->position());
  const Vec2 nearest = std::ranges::min(points->items, {}, [&](Vec2 point) { return point.distance(own); });
  return FixTargetPosition({nearest.x, 0, nearest.y});
}

Vec3 EntityRobotAI::FixTargetPosition(Vec3 position) {
  SCRIPTED(FixTargetPosition, position);
  Vec3 point = atHeight(toWholeMetres(position), _entity->position().y);
  const Vec3 direction = normalise(point - _entity->position());
  // Moves the point on, a metre at a time and away from the creature, until it can be walked on. A
  // distance of 8 still allows 50 steps, one of 70.4 allows 70. The steps may run out, which is
  // why ProcTryFleeState tests the result again.
  for (int32_t steps = trunc32(std::max(distanceTo(point), 50.f)); steps > 0 && !isWalkable(point); steps--)
    point += direction;
  return toWholeMetres(point);
}

bool EntityRobotAI::ProcDuckSkill(float duckMoveTime) {
  SCRIPTED(ProcDuckSkill, duckMoveTime);
  const Creature target = targetInSight();
  if (!target || !target->in_cast_skill()) return false;
  const Vec3 own = _entity->actor()->position(), offset = own - target->actor()->position(),
             facing = target->actor()->forward();
  // The sign of this cross product tells on which side of the target's line of sight the creature
  // stands. Facing (0, 0, 1) with an offset of (2, 0, 5) gives -2, hence side 1.
  const int32_t side = facing.x * offset.z - facing.z * offset.x > 0 ? 2 : 1;
  const Vec3 direction = GetLeftRightDirection(_entity->position(), target->position(), side, 90);
  const float speed = _entity->moveManager->curMoveSpeed();
  // duckMoveTime is in seconds: at a speed of 4 and a time of 0.5 the step is 2 metres long, and
  // ProcEnterDuck gets 500 milliseconds.
  Vec3 point = own + direction * speed * duckMoveTime;
  _entity->actor()->forward(direction);
  if (isWalkable(point)) point = PathUtils::GetLineMaxDistancePoint(_entity->position(), point, false);
  if (distanceTo(point) > 0.1f) {
    walkTo(point, speed);
    ProcEnterDuck(narrow<uint32_t>(duckMoveTime * 1000));
  }
  return true;
}
