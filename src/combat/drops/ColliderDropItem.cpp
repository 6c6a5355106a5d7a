/*
 * Drives a drop that may have a box collider. With a thrower it flies to targetPosition, otherwise
 * it rests where it is; at rest, the drop entity takes over the model's position each frame.
 */
#include "combat/drops/ColliderDropItem.h"

#include "combat/drops/EntityDropItemBase.h"
#include "engine/world/Collider.h"

DESCRIBE(ColliderDropItem)

void ColliderDropItem::OnStart() {
  SCRIPTED(OnStart);
  _boxCollider = node().get<eng::BoxCollider>();
}

void ColliderDropItem::OnUpdate() {
  SCRIPTED(OnUpdate);
  switch (_state) {
    case DropItemState::WAITING:
      // ownerId has to be set before the first update, which decides between throw and rest.
      if (ownerId != 0) return InitThrowParams();
      _state = DropItemState::THROWING_END;
      break;
    case DropItemState::THROWING_END:
      if (const auto drop = GetDropItem()) drop->SetPosition(node().pos());
      break;
    default: move();
  }
}

float ColliderDropItem::GetThrowDistance() {
  SCRIPTED(GetThrowDistance);
  // Distance and direction together make the flat way to the target: from (1, 0, 1) to (4, 0, 5)
  // it is 5 along (0.6, 0, 0.8).
  return (targetPosition - node().pos()).flat().length();
}

Vec3 ColliderDropItem::GetThrowDirection() {
  SCRIPTED(GetThrowDirection);
  return normalise((targetPosition - node().pos()).flat());
}

void ColliderDropItem::CloseCollider() {
  SCRIPTED(CloseCollider);
  if (std::exchange(_hasClosedCollider, true) || !_boxCollider || !_boxCollider->enabled()) return;
  // Remembered only if the collider was on at the first closing, so OpenCollider won't enable one
  // that was off.
  _isColliderEnabledOnBegin = true;
  _boxCollider->enabled(false);
}

void ColliderDropItem::OpenCollider() {
  SCRIPTED(OpenCollider);
  if (_boxCollider && _isColliderEnabledOnBegin) _boxCollider->enabled(true);
}
