#pragma once
#include "features/runner/BroRunBaseBehaviour.h"

// One runner. He runs where he faces, follows the drag of his group, and is pulled toward its node.
class BroRunPlayer : public BroRunBaseBehaviour {
  CLASS(BroRunPlayer, BroRunBaseBehaviour);
  FIELD(0, float, Speed, 5);  // metres a second
  // Fall, jump and boost are metres a FRAME. Each loses the number beside it in a second.
  FIELD(0, float, VerticalSpeed);
  FIELD(0, float, Gravity, 2);
  FIELD(0, float, JumpSpeed);  // set it to jump
  FIELD(0, float, JumpPower, 2);
  FIELD(0, float, FowardSpeed);  // set it for a boost
  FIELD(0, float, FowardAc, 2);

  FIELD(0, Handle<eng::Node>, TargetParent);  // the group
  FIELD(0, float, fowardCenterSpeed, 0.6f);   // the pull toward it, for each metre of distance
  FIELD(0, bool, IsCenter);                   // only kept for the scripts

  Handle<eng::CharacterController> Cc();  // that of his node, unless another was set
  void Cc(Handle<eng::CharacterController> value);
  bool IsGrounded() const;

  void UpdateEveryFrame() override;
  void Jump();     // lets the jump fade
  void RunFast();  // lets the boost fade
  void ForwardCenter();
  void moveHit(eng::Collider& touched) override;

 private:
  void bumpInto(const eng::Node& other);

  Handle<eng::CharacterController> controller_;
  Vec3 pull_;  // metres a second
  int32_t contacts_ = 0;
};
