/*
 * Walks the nodes below the actor once, gives a tagged part an ACTWeapon and files it under the
 * tag's WeaponID, along with the first trail found below that part. GetWeapon, GetWeapons and
 * SetWeaponTrailEmit start that walk themselves, so callers need no set order;
 * ClearAllWeaponTrailEmit doesn't, as there is no trail to switch off before it.
 */
#include "actor/ACTWeaponController.h"

#include "actor/ACTActor.h"
#include "kernel/Method.h"

DESCRIBE(ACTWeaponController, ACTTagWeapon, ACTWeapon, ACTWeaponColliderPoint, SpaceTagWall)

ACTWeaponController::ACTWeaponController(ACTActor& actor) : _actor(&actor) {}

void ACTWeaponController::InitWeapons() {
  SCRIPTED(InitWeapons);
  if (std::exchange(_initedWeapons, true)) return;
  for (const ACTTagWeapon* tag : _actor->node().below<ACTTagWeapon>()) {
    // Made at the first tag, so the pointer stays null for a model without tags and GetWeapon has
    // to test it.
    if (!_weapons) _weapons = make<Weapons>();
    eng::Node& part = tag->node();
    if (part.get<ACTWeapon>()) continue;
    auto* weapon = part.add<ACTWeapon>();
    weapon->WeaponID = tag->WeaponID;
    _weapons->entries.set(tag->WeaponID, weapon);
    if (const auto trails = part.below<eng::Trail>(); !trails.empty()) _meleeWeaponTrails.set(tag->WeaponID, trails[0]);
  }
}

Found<ACTWeapon> ACTWeaponController::GetWeapon(int32_t weaponID) {
  SCRIPTED(GetWeapon, weaponID);
  InitWeapons();
  return _weapons ? _weapons->entries.get(weaponID).get() : nullptr;
}

Ref<ACTWeaponController::Weapons> ACTWeaponController::GetWeapons() {
  SCRIPTED(GetWeapons);
  InitWeapons();
  return _weapons;
}

void ACTWeaponController::SetWeaponTrailEmit(int32_t weaponID, bool emit) {
  SCRIPTED(SetWeaponTrailEmit, weaponID, emit);
  InitWeapons();
  if (const auto trail = _meleeWeaponTrails.get(weaponID)) trail->emits = emit;
}

void ACTWeaponController::ClearAllWeaponTrailEmit() {
  SCRIPTED(ClearAllWeaponTrailEmit);
  for (const auto& [weaponID, trail] : _meleeWeaponTrails)
    if (trail) trail->emits = false;
}
