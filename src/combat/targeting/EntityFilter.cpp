/*
 * Finds the creatures inside an area and adds their IDs to the caller's list.
 * GetEntitiesByRangeType reads the cells through Region and picks the function for the shape; that
 * one builds a test and lets collectCreatures run it on the entities of the wanted type. The tests
 * leave out a creature's height and count its hit radius, so touching the edge is enough. Each
 * shape function then calls its Draw counterpart and returns the very list it was given.
 */
#include "combat/targeting/EntityFilter.h"

#include "combat/targeting/TargetFilter.h"
#include "net/TessikWorld.h"
#include "tables/rules.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(EntityFilter)

static Ref<EntityMgr::Entities> searchedEntities(int32_t searchTargetType) {
  switch (searchTargetType) {
    case SearchTargetType::MAIN_AVATAR: return TessikWorld::PlayerAvatarEntities();
    case SearchTargetType::MONSTER: return TessikWorld::MonsterEntities();
    case SearchTargetType::AVATAR: return TessikWorld::AvatarEntities();
    // ALL and any number without a case of its own search all creatures.
    default: return TessikWorld::CreatureEntities();
  }
}

// Appends without clearing the list or looking for an ID that is already there, so a caller who
// wants only new results must pass an empty list. Entities that aren't creatures are skipped
// before the test runs.
template<class Test> static void collectCreatures(List<uint32_t>& found, int32_t searchTargetType, Test isInside) {
  const auto entities = searchedEntities(searchTargetType);
  for (const auto& [id, entity] : *entities)
    if (const EntityCreature* creature = EntityCreature::of(entity.get()); creature && isInside(*creature))
      found.items.push_back(creature->id);
}

// Narrows the search when the filters allow it, so that fewer entities need testing. Missing
// orders or arguments, or orders without the type filter, mean ALL.
int32_t EntityFilter::GetSearchTargetType(const Ints& targetFilterOrders,
                                          const Ref<IntArrayDictionary>& targetFilterArgs) {
  SCRIPTED_STATIC(EntityFilter, GetSearchTargetType, targetFilterOrders, targetFilterArgs);
  constexpr int32_t kByType = TargetFilterType::EntityTypeFilter;
  if (!targetFilterOrders || !targetFilterArgs || !GameData::holds(targetFilterOrders->items, kByType))
    return SearchTargetType::ALL;
  const Ints types = targetFilterArgs->TryGetValue(kByType);
  // One type can be searched directly: [MONSTER] gives MONSTER. [MONSTER, AVATAR] fits no single
  // collection, so it gives ALL, as does an empty list. The cell is returned as it is, so it has
  // to use the numbers of SearchTargetType.
  return types && types->size() == 1 ? (*types)[0] : SearchTargetType::ALL;
}

EntityFilter::Ids EntityFilter::GetEntitiesByRangeType(const Ids& entities, const Mat4& srcWorldMatrix,
                                                       int32_t targetRangeType, const Ints& targetRangeParam,
                                                       const Ints& originAdjust, int32_t filterType,
                                                       int32_t searchTargetType) {
  SCRIPTED_STATIC(EntityFilter, GetEntitiesByRangeType, entities, srcWorldMatrix, targetRangeType, targetRangeParam,
                  originAdjust, filterType, searchTargetType);
  const Region region = Region::of(targetRangeType, targetRangeParam, originAdjust);
  const auto [ahead, right, turn] = region.adjust;
  switch (region.type) {
    case TargetRangeType::SectorRange:
      return GetEntitiesInSectorRange(entities, srcWorldMatrix, region.reach, region.spread, ahead, right, turn,
                                      filterType, searchTargetType);
    case TargetRangeType::CircleRange:
      return GetEntitiesInCircleRange(entities, srcWorldMatrix, region.reach, ahead, right, turn, filterType,
                                      searchTargetType);
    case TargetRangeType::ForwardRectangleRange:
      return GetEntitiesInRectangleRange(entities, srcWorldMatrix, region.reach, region.spread, ahead, right, turn,
                                         filterType, searchTargetType);
    // An unknown shape finds nobody: the list goes back as it came, with whatever it already held.
    default: return entities;
  }
}

EntityFilter::Ids EntityFilter::GetEntitiesInCircleRange(const Ids& list, const Mat4& srcWorldMatrix, float radius,
                                                         float offsetX, float offsetY, float angleOffset,
                                                         int32_t filterType, int32_t searchTargetType) {
  SCRIPTED_STATIC(EntityFilter, GetEntitiesInCircleRange, list, srcWorldMatrix, radius, offsetX, offsetY, angleOffset,
                  filterType, searchTargetType);
  const Vec3 centre = OriginAdjust{offsetX, offsetY}.point(srcWorldMatrix);
  collectCreatures(*list, searchTargetType, [&](const EntityCreature& creature) {
    // With radius 5 and a hit radius of 0.5, a creature 5.4 m away is in and one 5.6 m away is
    // out.
    return (creature.position() - centre).flat().length() <= radius + creature.hitRadius;
  });
  // filterType has no say in who is found; it is only passed on to the drawing. The same holds for
  // the other two shapes.
  DrawCircleRange(centre, radius, filterType);
  return list;
}

EntityFilter::Ids EntityFilter::GetEntitiesInSectorRange(const Ids& list, const Mat4& srcWorldMatrix, float radius,
                                                         float angle, float offsetX, float offsetY, float angleOffset,
                                                         int32_t filterType, int32_t searchTargetType) {
  SCRIPTED_STATIC(EntityFilter, GetEntitiesInSectorRange, list, srcWorldMatrix, radius, angle, offsetX, offsetY,
                  angleOffset, filterType, searchTargetType);
  const OriginAdjust adjust{offsetX, offsetY, angleOffset};
  const Vec3 tip = adjust.point(srcWorldMatrix), facing = adjust.turned(srcWorldMatrix.forward.xyz());
  collectCreatures(*list, searchTargetType, [&](const EntityCreature& creature) {
    const eng::Node* body = creature.GetTransform();
    // The place is read from the transform here, so a creature without one can't be hit by a
    // sector.
    if (!body) return false;
    const Vec3 way = (body->pos() - tip).flat();
    const float distance = way.length();
    // Written as a negated <=, so a distance that is no number also counts as outside.
    if (!(distance <= radius + creature.hitRadius)) return false;
    // When its hit circle covers the tip, this is no number, and it is inside in every direction.
    const float halfWidth = std::asin(creature.hitRadius / distance) * kToDegrees;
    // halfWidth is the angle that the hit circle covers as seen from the tip: hit radius 1 at
    // distance 2 gives 30 degrees. In a 60 degree sector a creature 50 degrees off is in, since 50
    // - 30 is within 30, and one 65 degrees off is out. The negated > matters: a plain <= would
    // turn the no-number case into a miss.
    return !(facing.angle(way) - halfWidth > angle * 0.5f);
  });
  DrawSectorRange(tip, facing, radius, angle, filterType);
  return list;
}

EntityFilter::Ids EntityFilter::GetEntitiesInRectangleRange(const Ids& list, const Mat4& srcWorldMatrix, float length,
                                                            float width, float offsetX, float offsetY,
                                                            float angleOffset, int32_t filterType,
                                                            int32_t searchTargetType) {
  SCRIPTED_STATIC(EntityFilter, GetEntitiesInRectangleRange, list, srcWorldMatrix, length, width, offsetX, offsetY,
                  angleOffset, filterType, searchTargetType);
  const OriginAdjust adjust{offsetX, offsetY, angleOffset};
  // Normalised, so that a scale in the matrix can't stretch the width or the distances measured
  // below.
  const Vec3 origin = adjust.point(srcWorldMatrix), unturnedRight = normalise(srcWorldMatrix.right.xyz());
  // Measuring from the right-hand corner makes both ranges start at zero: along runs from 0 to
  // length, and across, taken to the left, from 0 to width.
  const Vec3 corner = origin + unturnedRight * (width * 0.5f);
  const Vec3 forward = adjust.turned(normalise(srcWorldMatrix.forward.xyz())), right = adjust.turned(unturnedRight);
  collectCreatures(*list, searchTargetType, [&](const EntityCreature& creature) {
    const Vec3 place = creature.position();
    // Takes the origin's height in place of the creature's, so standing higher or lower makes no
    // difference.
    const Vec3 way = Vec3(place.x, origin.y, place.z) - corner;
    const float along = way.dot(forward), across = way.dot(-right), rim = creature.hitRadius;
    // Without a turn and with width 4 and length 10, a creature 3 m ahead and 1 m left of the
    // middle has along 3 and across 3, so it is in. One 2.4 m to the right has across -0.4 and
    // still counts with a rim of 0.5. The rim widens each side separately, so the widened area
    // keeps square corners.
    return along >= -rim && along <= length + rim && across >= -rim && across <= width + rim;
  });
  DrawRectangleRange(origin, forward, right, length, width, filterType);
  return list;
}

void EntityFilter::DrawCircleRange(Vec3 origin, float radius, int32_t filterType) {
  // The C++ body has nothing but the script hook, as in the two below; the search result doesn't
  // depend on it.
  SCRIPTED_STATIC(EntityFilter, DrawCircleRange, origin, radius, filterType);
}
void EntityFilter::DrawSectorRange(Vec3 origin, Vec3 forward, float radius, float angle, int32_t filterType) {
  SCRIPTED_STATIC(EntityFilter, DrawSectorRange, origin, forward, radius, angle, filterType);
}
void EntityFilter::DrawRectangleRange(Vec3 origin, Vec3 forward, Vec3 right, float length, float width,
                                      int32_t filterType) {
  SCRIPTED_STATIC(EntityFilter, DrawRectangleRange, origin, forward, right, length, width, filterType);
}
