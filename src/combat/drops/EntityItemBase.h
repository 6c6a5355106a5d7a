#pragma once
#include "net/entities/Entity.h"

namespace eng {
class BoxCollider;
}

// A thing that stands or lies on the ground of a map: a drop, a trap, a portal. GetTransform gives its model.
class EntityItemBase : public Entity {
  CLASS(EntityItemBase, Entity);
  virtual void FixPosition();  // puts it and its model on the terrain; without any it keeps its height

  // The box that the player can touch.
  virtual Vec3 GetTriggerWidth() const;
  virtual void AddBoxCollider();
  void AddSelectTrigger();
  void SetTouchEnabled(bool enabled);

 private:
  Handle<eng::BoxCollider> _triggerBoxCollider;
};
