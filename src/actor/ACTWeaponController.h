#pragma once
#include "actor/markers.h"
#include "engine/Effect.h"
#include "kernel/List.h"

class ACTActor;

// Finds the parts of a model that are tagged as weapons, once, and switches the trails of their blades.
class ACTWeaponController : public Object {
  CLASS(ACTWeaponController, Object);
  using Weapons = ById<Handle<ACTWeapon>>;
  explicit ACTWeaponController(ACTActor& actor);

  void InitWeapons();
  Found<ACTWeapon> GetWeapon(int32_t weaponID);
  Ref<Weapons> GetWeapons();  // none when the model has no tags
  void SetWeaponTrailEmit(int32_t weaponID, bool emit);
  void ClearAllWeaponTrailEmit();

 private:
  Handle<ACTActor> _actor;
  Ref<Weapons> _weapons;
  OrderedMap<int32_t, Handle<eng::Trail>> _meleeWeaponTrails;
  bool _initedWeapons = false;
};
