#pragma once
#include "engine/Node.h"
#include "script/BehaviourForLua.h"

// Takes its place behind the runners' group at the start, and from then on follows it along the track only.
class BroRunMainCamera : public BehaviourForLua {
  CLASS(BroRunMainCamera, BehaviourForLua);
  FIELD(0, Handle<eng::Node>, Target);  // none: the node "Container/PlayerManager"
  FIELD(0, Vec3, eurla, 40, 0, 0);      // degrees
  FIELD(0, Vec3, distance, 0, 9, -9);   // from the target
  FIELD(0, float, fov, 65);
  FIELD(0, Vec3, startPos, 1, 1, 1);
  FIELD(0, float, smoothRate, 0.2f);  // the share of its lag that it makes up in a frame

  void start() override;
  void late() override;
};
