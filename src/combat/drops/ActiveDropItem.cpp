/*
 * Throws loot without waiting for a thrower: the first update in the waiting state sets up a throw
 * of random distance and direction, and later ones move it.
 */
#include "combat/drops/ActiveDropItem.h"

#include "core/random/TessikMathUtils.h"
#include "kernel/Method.h"
#include "tables/item/dropHelpers.h"

DESCRIBE(ActiveDropItem)

void ActiveDropItem::OnStart() { SCRIPTED(OnStart); }

void ActiveDropItem::OnUpdate() {
  SCRIPTED(OnUpdate);
  if (_state == DropItemState::WAITING)
    InitThrowParams();
  else
    move();
}

float ActiveDropItem::GetThrowDistance() {
  SCRIPTED(GetThrowDistance);
  using GameData::drop_item_helper;
  return TessikMathUtils::RandomFloat(drop_item_helper::GetNearestDistance(), drop_item_helper::GetFarthestDistance());
}

Vec3 ActiveDropItem::GetThrowDirection() {
  SCRIPTED(GetThrowDirection);
  const float angle = TessikMathUtils::RandomFloat(0, 2 * kPi);
  // InitThrowParams sets _throwDistance before it asks for the direction. The length cancels out
  // here as long as it isn't 0.
  return normalise(Vec3(std::cos(angle), 0, std::sin(angle)) * _throwDistance);
}
