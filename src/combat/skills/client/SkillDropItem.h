#pragma once
#include "combat/skills/skillConstants.h"
#include "kernel/List.h"

// One kind of item that a skill lets fall, and where its copies land: in twelve directions around an origin.
class SkillDropItem : public Object {
  CLASS(SkillDropItem, Object);
  CONSTANT(int32_t, DROP_ITEM_MAX_COUNT, 12);  // directions
  CONSTANT(float, DROP_ITEM_PER_ANGLE, 30);
  FIELD(0, int32_t, id);
  FIELD(0, float, rate);
  FIELD(0, uint32_t, minCount);
  FIELD(0, uint32_t, maxCount);
  FIELD(0, float, minRadius);  // in metres
  FIELD(0, float, maxRadius);
  FIELD(0, int32_t, pickType);  // this and the next two are for the caller
  FIELD(0, float, duration);
  FIELD(0, int32_t, originalPointType);  // a SkillDropItemOriginalPointType
  FIELD(0, Vec3, originalPosition);

  SkillDropItem(int32_t id, const Ref<List<float>>& args);  // the eight after the id, with the radii in cm
  void SetOriginalPosition(Vec3 position);
  bool CanDrop() const;
  uint32_t GetRandomCount() const;
  float GetRandomRadius() const;
  // Points are x and z.
  Vec2 GetPositionByAngleAndDistance(float angle, float distance) const;
  bool IsCanMove(Vec2 point, bool isFly) const;
  Vec2 GetAroundCanMovePoint(Vec2 point, bool isFly) const;
  Ref<List<Vec2>> GetRandomPositionList(bool isFly) const;
};
