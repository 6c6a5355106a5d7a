/*
 * Loads, dresses, shows and turns one character's model, and plays its music. A request goes
 * through CreateRoleModel to an asynchronous load; onArrival then names the model, dresses it in
 * OnAvatarLoaded, hides it and runs the waiting callback. The actor is null until then, and
 * showing or turning does nothing without it. PutOnEquip and SetAnimator do not check, so they may
 * be called only once the model is there.
 */
#include "login/roles/SelectRoleBase.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/equipment/ACTEquipCloth.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/equipment/ACTEquipSingleModel.h"
#include "actor/equipment/ACTEquipWeapon.h"
#include "actor/equipment/ModelEquipTools.h"
#include "actor/loading/ACTSystemAdapter.h"
#include "assets/AnimatorProxy.h"
#include "core/log/LoggerHelper.h"
#include "login/roles/SelectRoleMusic.h"
#include "tables/system/create_player_helper.h"

DESCRIBE(SelectRoleBase, CreatedRole)
OPEN_GETTER(SelectRoleBase, gameObject, &SelectRoleBase::model);

void SelectRoleBase::made() { selectRoleMusic = make<SelectRoleMusic>(); }

eng::Node* SelectRoleBase::model() const { return actor ? &actor->node() : nullptr; }

bool SelectRoleBase::IsActorNull(const OnActor& callback) {
  SCRIPTED(IsActorNull, callback);
  if (!actor) return false;
  callback.callIfAlive(actor.get());
  return true;
}

void SelectRoleBase::CreateRoleModelWithCallback(const OnActor& callback) {
  SCRIPTED(CreateRoleModelWithCallback, callback);
  if (!IsActorNull(callback)) CreateRoleModel(avatar, callback);
}

void SelectRoleBase::CreateRoleModel(const Ref<AvatarInfo>& look, const OnActor& callback) {
  SCRIPTED(CreateRoleModel, look, callback);
  // With the model present the callback has already run by now. A vocation of 0 loads nothing, and
  // its callback is dropped.
  if (IsActorNull(callback) || look->Vocation == 0) return;
  // Stored before the test for a running load, so the latest callback wins and the earlier one
  // never runs. The look of the first request is still the one that loads.
  waiting_ = callback;
  if (loan_.loading()) return;
  isCreated = true;
  const int32_t actorId = GameData::create_player_helper::GetModel(look->Vocation, look->ClothDressId);
  ACTSystemAdapter::CreateActor(
      actorId, loan_.expect([=, this](ACTActor* loaded) { onArrival(loaded, actorId, look); }), false, true, isNew());
}

void SelectRoleBase::onArrival(ACTActor* loaded, int32_t actorId, const Ref<AvatarInfo>& look) {
  // Taken out first, so a failed load drops it too, and a callback that makes a new request does
  // not have its own overwritten.
  const OnActor callback = std::exchange(waiting_, nullptr);
  actor = loaded;
  if (!loaded) return LoggerHelper::Error("CreateActor error in ModelComponent " + toText(actorId));
  ResetRotate();
  model()->name = (isNew() ? fmt("new_{0}_", look->ClothDressId) : "created_") + model()->name;
  OnAvatarLoaded(loaded, look);
  // Hidden only after dressing; the callback or a later SetRoleVisible has to show it.
  model()->active(false);
  // _visible starts true and changes only while a model exists. A role last hidden, then destroyed
  // and loaded again, gets its model without the callback.
  if (_visible) callback.callIfAlive(loaded);
}

void SelectRoleBase::DestroyModel() {
  SCRIPTED(DestroyModel);
  // The node is reached through the actor, so it is destroyed before the handle is cleared. The
  // waiting callback goes as well and will not run.
  if (actor) eng::destroy(model());
  actor = nullptr;
  waiting_ = nullptr;
  loan_.clear();
}

// The model of a new character comes with its clothes.
void SelectRoleBase::OnAvatarLoaded(ACTActor* loaded, const Ref<AvatarInfo>& look) {
  SCRIPTED(OnAvatarLoaded, loaded, look);
  ACTEquipController& slots = *loaded->equipController;
  slots.equipCloth->isMaterialHQ = true;
  // The default ids are in place before any PutOn below.
  slots.equipCloth->defaultEquipID = look->ClothDressId;
  slots.equipWeapon->defaultEquipID = look->WeaponDressId;
  if (isNew()) slots.equipWeapon->is_select_role = true;
  slots.equipWing->scale = 1;
  loaded->animationController->SetCullingMode(eng::Animator::Culling::AlwaysAnimate);
  // Written back into the look, because PutOnEquip later reads the worn ids from there. That works
  // when the look loaded was the avatar itself, as CreateRoleModelWithCallback arranges.
  look->avatarModelData = ModelEquipTools::CreateAvatarModelData(look->Vocation, look->ClothDressId, look->WingId,
                                                                 look->MagicWeaponDressId, look->GreatWeaponDressId,
                                                                 look->WeaponDressId, look->SoulcaliburDressId, 0);
  using enum ACTEquipmentType;
  for (ACTEquipmentType slot : {Cloth, Weapon, Wing, MagicWeapon, GreatWeapon, Soulcalibur}) {
    const AvatarEquipInfo& worn = *look->avatarModelData->GetEquipInfo(slot);
    if (slot != Cloth || !isNew()) slots.slot(slot)->PutOn(worn.equipID, worn.particle, worn.flow, true);
  }
}

bool SelectRoleBase::PutOnEquip() {
  SCRIPTED(PutOnEquip);
  using enum ACTEquipmentType;
  const auto worn = [&](ACTEquipmentType slot) { return avatar->avatarModelData->GetEquipInfo(slot)->equipID; };
  // Cloth and weapon are both required; without either, nothing is changed. A missing wing is no
  // obstacle, and its id is passed on as it is.
  if (worn(Cloth) < 1 || worn(Weapon) < 1) return false;
  wear(worn(Cloth), worn(Weapon), worn(Wing));
  return true;
}

void SelectRoleBase::wear(int32_t cloth, int32_t weapon, int32_t wing) {
  actor->equipController->equipCloth->PutOn(cloth, 0, 0, true);
  actor->equipController->equipWeapon->PutOn(weapon, 0, 0, true);
  actor->equipController->equipWing->PutOn(wing, 0, 0, true);
}

void SelectRoleBase::SetAnimator(int32_t vocation, const std::string& controllerPath,
                                 const Callback<void()>& callback) {
  SCRIPTED(SetAnimator, vocation, controllerPath, callback);
  actor->node().getOrAdd<AnimatorProxy>()->SetController(controllerPath, callback);
}

void SelectRoleBase::SetRoleVisible(bool visible, float fadeTime) {
  SCRIPTED(SetRoleVisible, visible, fadeTime);
  // Without a model the wish is not remembered either: _visible keeps its value.
  if (!actor) return;
  _visible = visible;
  model()->active(visible);
  // Any turning by the player is undone each time the role is shown or hidden.
  ResetRotate();
}

void SelectRoleBase::ResetRotate() {
  SCRIPTED(ResetRotate);
  if (actor) model()->localEuler({0, 180, 0});
}

void SelectRoleBase::Rotate(Vec3 eulerAngles) {
  SCRIPTED(Rotate, eulerAngles);
  // Adds to the present rotation, and only while the model is active, so a hidden one keeps facing
  // forward.
  if (actor && model()->activeSelf()) model()->turn(eulerAngles);
}

void SelectRoleBase::PlayOrStop(bool visible, float fadeTime) {
  SCRIPTED(PlayOrStop, visible, fadeTime);
  // The fade time matters only when stopping; Play takes none.
  visible ? Play() : Stop(fadeTime);
}

void SelectRoleBase::Play() {
  SCRIPTED(Play);
  selectRoleMusic->Play(1);
}

void SelectRoleBase::Stop(float fadeTime) {
  SCRIPTED(Stop, fadeTime);
  selectRoleMusic->FadeOut(fadeTime);
}

void SelectRoleBase::RemoveMusicSlot() {
  SCRIPTED(RemoveMusicSlot);
  selectRoleMusic->RemoveMusicSlot();
}
