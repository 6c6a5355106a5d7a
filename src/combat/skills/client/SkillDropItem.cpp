/*
 * Scatters dropped items around a point. The argument list sets chance, number and radii;
 * GetRandomPositionList then draws the number and one spot for each item, and replaces spots where
 * nobody can move. SetOriginalPosition has to come first, since the spots are measured from that
 * position.
 */
#include "combat/skills/client/SkillDropItem.h"

#include "core/random/TessikMathUtils.h"
#include "engine/random.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SkillDropItem)
OPEN_NEW(SkillDropItem, int32_t, const Ref<List<float>>&);

// The list must hold at least eight numbers, in this order. Radii come in hundredths, so 150
// becomes 1.5.
SkillDropItem::SkillDropItem(int32_t id, const Ref<List<float>>& args)
    : id(id),
      rate((*args)[0]),
      minCount(narrow<uint32_t>((*args)[1])),
      maxCount(narrow<uint32_t>((*args)[2])),
      minRadius((*args)[3] * 0.01f),
      maxRadius((*args)[4] * 0.01f),
      pickType(trunc32((*args)[5])),
      duration((*args)[6]),
      originalPointType(trunc32((*args)[7])) {}

void SkillDropItem::SetOriginalPosition(Vec3 position) {
  SCRIPTED(SetOriginalPosition, position);
  originalPosition = position;
}
bool SkillDropItem::CanDrop() const {
  SCRIPTED(CanDrop);
  return eng::unitFloat() <= rate;
}
uint32_t SkillDropItem::GetRandomCount() const {
  SCRIPTED(GetRandomCount);
  // The added 1 gives maxCount its share: for 2 to 4 the draw runs from 2 to 5, and the fraction
  // is dropped.
  return narrow<uint32_t>(eng::range(float(minCount), float(maxCount) + 1));
}
float SkillDropItem::GetRandomRadius() const {
  SCRIPTED(GetRandomRadius);
  return eng::range(minRadius, maxRadius);
}

// The angle is in degrees. The y of the returned Vec2 is the world's z, here and in the two checks
// below.
Vec2 SkillDropItem::GetPositionByAngleAndDistance(float angle, float distance) const {
  SCRIPTED(GetPositionByAngleAndDistance, angle, distance);
  return {originalPosition.x + std::cos(angle * kToRadians) * distance,
          originalPosition.z + std::sin(angle * kToRadians) * distance};
}

bool SkillDropItem::IsCanMove(Vec2 point, bool isFly) const {
  SCRIPTED(IsCanMove, point, isFly);
  return GameSceneManager::GetInstance()->CheckCurrPointIsCanMove(point.x, point.y, isFly);
}

Vec2 SkillDropItem::GetAroundCanMovePoint(Vec2 point, bool isFly) const {
  SCRIPTED(GetAroundCanMovePoint, point, isFly);
  const Vec3 free = GameSceneManager::GetInstance()->CheckPointAroundCanMove(point.x, point.y, isFly, false);
  return {free.x, free.z};
}

Ref<List<Vec2>> SkillDropItem::GetRandomPositionList(bool isFly) const {
  SCRIPTED(GetRandomPositionList, isFly);
  const float firstAngle = TessikMathUtils::RandomFloat(0, 360);
  const uint32_t count = GetRandomCount();
  // The shuffled directions keep items apart: each takes its own multiple of DROP_ITEM_PER_ANGLE
  // from a common first angle. Beyond DROP_ITEM_MAX_COUNT items the directions repeat, and only
  // the radius differs.
  const auto directions = TessikMathUtils::RandomSequence(0, DROP_ITEM_MAX_COUNT - 1);
  const auto points = make<List<Vec2>>();
  for (uint32_t i = 0; i < count; i++) {
    const float angle = firstAngle + float((*directions)[i % DROP_ITEM_MAX_COUNT]) * DROP_ITEM_PER_ANGLE;
    const Vec2 point = GetPositionByAngleAndDistance(angle, GetRandomRadius());
    points->items.push_back(IsCanMove(point, isFly) ? point : GetAroundCanMovePoint(point, isFly));
  }
  return points;
}
