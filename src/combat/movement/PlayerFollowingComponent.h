#pragma once
#include "engine/Component.h"
#include "kernel/maths.h"

// Keeps its node on the player's model.
class PlayerFollowingComponent : public eng::Component {
  CLASS(PlayerFollowingComponent, eng::Component);
  FIELD(0, Vec3, offset);
  FIELD(0, bool, needRotation);

  void FollowPlayer();
  void wake() override { FollowPlayer(); }
  void late() override { FollowPlayer(); }
};
