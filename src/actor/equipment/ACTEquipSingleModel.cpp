/*
 * Handles slots with one model each, from choosing the prefab by quality to fixing the loaded
 * model in place. The shared part sets scale and layer and leaves the fastening to attach: on a
 * bone by default, on the ride's or the actor's skeleton for a magic formation, and through a
 * follow component for a magic weapon. Attaching can happen again at any time through
 * ChangeParent, so its steps must bear repeating.
 */
#include "actor/equipment/ACTEquipSingleModel.h"

#include "actor/ACTActor.h"
#include "actor/ACTBoneController.h"
#include "actor/ACTSystemDebug.h"
#include "actor/ACTSystemTools.h"
#include "actor/data/assetPaths.h"
#include "actor/equipment/MagicWeaponFollow.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTEquipSingleModel, ACTEquipWing, ACTEquipSoulcalibur, ACTEquipMagicFormation, ACTEquipMagicWeapon)

void ACTEquipSingleModel::OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
                                  Callback<void()> callback) {
  SCRIPTED(OnPutOn, data, particleID, flowID, isNormalQuality, callback);
  if (data->EquipType != kind_.type) ACTSystemDebug::LogError(kind_.complaint + toText(data->ID));
  _isNormalQuality = isNormalQuality;
  if (curEquipData) TakeOff();
  // Checked after the old equipment is taken off, so a record without a prefab doesn't leave the
  // previous one in its place.
  if (data->PrefabPath.empty()) return ACTSystemDebug::LogError(fmt("ACTDataEquipment Data error:{0}", data->ID));
  wear(data, particleID, flowID, {pathByQuality(isNormalQuality, data->PrefabPath, data->PrefabPath_L)});
}

void ACTEquipSingleModel::modelsArrived() {
  if (!model()) return;
  const eng::Node* slot = bone(slotName_);
  model()->localScale(Vec3::one * scale);
  // The model takes the layer of its bone, or that of the actor's node where the bone is missing.
  model()->layerAll((slot ? *slot : _actor->node()).layer);
  attach(*model());
}

void ACTEquipSingleModel::ChangeParent() {
  SCRIPTED(ChangeParent);
  modelsArrived();
}

void ACTEquipSingleModel::hangParticle(eng::Node& particle, size_t, const ACTDataEquipParticle&) {
  if (model()) particle.parent(model(), false);
}

void ACTEquipMagicFormation::CheckAndSetParent() {
  SCRIPTED(CheckAndSetParent);
  if (!model() || !_actor) return;
  // While the actor rides, the bone is looked up in the skeleton of the ride, so this has to run
  // again whenever the ride changes.
  const ACTActor* carrier = _actor->ride() ? _actor->ride().get() : _actor.get();
  model()->parent(carrier->boneController->GetBoneByName(slotName_), false);
}

void ACTEquipMagicWeapon::attach(eng::Node& model) {
  // Attaching again reuses the component that the model already has.
  follow = model.getOrAdd<MagicWeaponFollow>();
  follow->owner(_actor);
  passSpeedOn();
  model.name = std::string(_actor->node().name) + "_magic_weapon";
  model.keep();
}

void ACTEquipMagicWeapon::passSpeedOn() {
  // A speed set while there is no model is just stored; attach passes it on once the component
  // exists.
  if (follow) follow->speed = speed();
}

void ACTEquipMagicWeapon::SetLayer(int32_t layer, bool includeChildren) {
  SCRIPTED(SetLayer, layer, includeChildren);
  // Compares the layer of the model's root alone: if that matches, children on other layers stay
  // as they are.
  if (follow && follow->node().layer != layer) ACTSystemTools::SetLayer(&follow->node(), layer, includeChildren);
}

void ACTEquipMagicWeapon::OnTakeOff() {
  SCRIPTED(OnTakeOff);
  // The component belongs to the model that the base is about to give up; without it SetLayer and
  // passSpeedOn do nothing until the next model is attached.
  follow = nullptr;
  Base::OnTakeOff();
}

void ACTEquipMagicWeapon::Realease() {
  SCRIPTED(Realease);
  TakeOff();
}
