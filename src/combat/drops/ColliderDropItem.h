#pragma once
#include "combat/drops/ActorDropItem.h"

namespace eng {
class BoxCollider;
}

// The motion of a drop that one walks to: it is thrown only by an owner, and its entity lies where it has come to rest.
class ColliderDropItem : public ActorDropItem {
  CLASS(ColliderDropItem, ActorDropItem);
  void OnStart() override;
  void OnUpdate() override;
  float GetThrowDistance() override;
  Vec3 GetThrowDirection() override;

  void CloseCollider();  // only the first time
  void OpenCollider();   // if it was open before that

 private:
  Handle<eng::BoxCollider> _boxCollider;
  bool _hasClosedCollider = false, _isColliderEnabledOnBegin = false;
};
