#pragma once
#include "combat/targeting/Region.h"
#include "tables/cells.h"

// The first step of every search for targets: which creatures stand in a shape on the ground, each widened by its hit
// radius. Heights don't count, and the caster and the dead are found like anybody; TargetFilter goes on from here.
// The searches append to the list that they are given, and return it.
class EntityFilter : public Object {
  CLASS(EntityFilter, Object);
  using Ids = Ref<List<uint32_t>>;
  using Ints = Ref<List<int32_t>>;

  // The one kind of entity that a skill's filters let through; else SearchTargetType::ALL.
  static int32_t GetSearchTargetType(const Ints& targetFilterOrders, const Ref<IntArrayDictionary>& targetFilterArgs);
  // With the cells of a row. An unknown shape, or one that lacks numbers, finds nobody.
  static Ids GetEntitiesByRangeType(const Ids& entities, const Mat4& srcWorldMatrix, int32_t targetRangeType,
                                    const Ints& targetRangeParam, const Ints& originAdjust, int32_t filterType,
                                    int32_t searchTargetType);

  // In metres and degrees; offsetX is ahead, offsetY to the right. The sector goes by the places of the models, the
  // other two by those of the entities. A turned rectangle turns about its near right corner.
  static Ids GetEntitiesInCircleRange(const Ids& list, const Mat4& srcWorldMatrix, float radius, float offsetX,
                                      float offsetY, float angleOffset, int32_t filterType, int32_t searchTargetType);
  static Ids GetEntitiesInSectorRange(const Ids& list, const Mat4& srcWorldMatrix, float radius, float angle,
                                      float offsetX, float offsetY, float angleOffset, int32_t filterType,
                                      int32_t searchTargetType);
  static Ids GetEntitiesInRectangleRange(const Ids& list, const Mat4& srcWorldMatrix, float length, float width,
                                         float offsetX, float offsetY, float angleOffset, int32_t filterType,
                                         int32_t searchTargetType);

  // Each search ends with one of these. Only an editor would draw; here they are for scripts that want to.
  STATIC_FIELD(bool, ShowDebugRange);
  STATIC_FIELD(float, DEBUG_SHOW_TIME, 1);
  static void DrawCircleRange(Vec3 origin, float radius, int32_t filterType);
  static void DrawSectorRange(Vec3 origin, Vec3 forward, float radius, float angle, int32_t filterType);
  static void DrawRectangleRange(Vec3 origin, Vec3 forward, Vec3 right, float length, float width, int32_t filterType);
};
