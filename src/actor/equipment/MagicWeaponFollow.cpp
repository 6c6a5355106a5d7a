/*
 * Moves a node towards its owner at the given speed, level with the owner's bone and turned to it.
 * Setting a new owner looks up the bone and places the node at once; without an owner or a bone,
 * update does nothing.
 */
#include "actor/equipment/MagicWeaponFollow.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(MagicWeaponFollow)

Found<ACTActor> MagicWeaponFollow::owner() const {
  GETTER(owner);
  return _owner.get();
}

void MagicWeaponFollow::owner(Handle<ACTActor> value) {
  SETTER(owner, value);
  if (std::exchange(_owner, value) == value || !value) return;
  SetBone();
  SetPosition();
}

void MagicWeaponFollow::SetBone() {
  SCRIPTED(SetBone);
  bone = _owner->boneController->GetBoneByName(magic_weapon_slot_name);
}

void MagicWeaponFollow::SetPosition() {
  SCRIPTED(SetPosition);
  if (!bone) return;
  node().pos(bone->pos() - normalise(_owner->forward()));
  node().lookAt(*bone);
}

void MagicWeaponFollow::update() {
  if (!_owner || !bone) return;
  const Vec3 way = (_owner->position() - node().pos()).flat();
  const float distance = way.length();
  node().lookAt(*bone);
  // Between the two thresholds the state stays as it was: at 2 it keeps still after coming from
  // 0.5, but keeps moving after coming from 4.
  if (distance > disThreshold1) follow = true;
  if (distance <= disThreshold2) follow = false;
  if (distance > disError) SetPosition();

  Vec3 place = node().pos();
  if (follow) place += normalise(way) * speed * eng::delta();
  node().pos({place.x, bone->pos().y, place.z});
}
