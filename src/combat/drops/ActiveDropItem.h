#pragma once
#include "combat/drops/ActorDropItem.h"

// The motion of loot: it is always thrown, somewhere near.
class ActiveDropItem : public ActorDropItem {
  CLASS(ActiveDropItem, ActorDropItem);
  void OnStart() override;
  void OnUpdate() override;
  float GetThrowDistance() override;
  Vec3 GetThrowDirection() override;
};
