#pragma once
#include "engine/Node.h"

class ACTActor;

// On a magic weapon: it hovers where it is, and trails after its owner once he has gone far enough.
class MagicWeaponFollow : public eng::Component {
  CLASS(MagicWeaponFollow, eng::Component);
  TEXT_CONSTANT(magic_weapon_slot_name, "bip_magic_weapon");
  CONSTANT(float, disError, 10);         // from this distance it jumps back
  CONSTANT(float, disThreshold1, 3.2f);  // from this one it follows,
  CONSTANT(float, disThreshold2, 1);     // until it is as near as this
  FIELD(0, float, speed);
  FIELD(0, Handle<eng::Node>, bone);

  Found<ACTActor> owner() const;
  void owner(Handle<ACTActor> value);
  void SetBone();
  void SetPosition();  // a metre behind the bone
  void update() override;

 private:
  Handle<ACTActor> _owner;
  bool follow = false;
};
