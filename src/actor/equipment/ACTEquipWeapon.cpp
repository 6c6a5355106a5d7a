/*
 * Shows a weapon of up to two models, each hung on a named bone that differs between city and
 * elsewhere. The record gives the paths; when the models arrive, their materials are kept for
 * later shader and light changes, and the models are hung. Changing the place or the parent hangs
 * the same models again without loading. Taking off drops the kept materials along with the
 * models.
 */
#include "actor/equipment/ACTEquipWeapon.h"

#include "actor/ACTSystemDebug.h"
#include "actor/data/assetPaths.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTEquipWeapon, ACTEquipGreatWeapon)

void ACTEquipWeapon::OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
                             Callback<void()> callback) {
  SCRIPTED(OnPutOn, data, particleID, flowID, isNormalQuality, callback);
  if (data->EquipType != kind_.type) ACTSystemDebug::LogWarning(kind_.complaint + toText(data->ID));
  // Has to be set before modelPaths is called, which chooses between normal and low prefabs by it.
  _isNormalQuality = isNormalQuality;
  if (curEquipData) TakeOff();
  const Names paths = modelPaths(*data);
  // Logged and no more: the record still becomes the worn one, with no models to load.
  if (paths.empty()) ACTSystemDebug::LogError(fmt("WeaponData Error in {0}", data->ID));
  wear(data, particleID, flowID, paths);
}

ACTEquip::Names ACTEquipWeapon::modelPaths(const ACTDataEquipment& data) const {
  Names paths;
  const auto add = [&](const std::string& slot, const std::string& normal, const std::string& low) {
    // A pair counts when it has both a slot and a normal path. With Slot and PrefabPath filled but
    // Slot2 empty, the list has one path, even if PrefabPath2 is set.
    if (!slot.empty() && !normal.empty()) paths.push_back(pathByQuality(_isNormalQuality, normal, low));
  };
  if (is_select_role) {
    add(data.SelectSlot, data.PrefabPath_S, "");
    add(data.SelectSlot2, data.PrefabPath2_S, "");
  } else {
    add(data.Slot, data.PrefabPath, data.PrefabPath_L);
    add(data.Slot2, data.PrefabPath2, data.PrefabPath2_L);
  }
  return paths;
}

void ACTEquipWeapon::modelsArrived() {
  // A place without a model or mesh renderer keeps its entry, which OnTakeOff has emptied before.
  for (size_t i = 0; i < materials_.size(); i++)
    if (const auto renderer = model(i) ? model(i)->get<eng::MeshRenderer>() : nullptr) materials_[i] = renderer->own();
  ResetWeaponPosition();
}

void ACTEquipWeapon::OnTakeOff() {
  SCRIPTED(OnTakeOff);
  // Without this, the entry of a second model would survive a change to a weapon with one, and
  // shader changes would still go to it.
  materials_ = {};
  ACTEquipComponent::OnTakeOff();
}

void ACTEquipWeapon::InCity(bool state) {
  SCRIPTED(InCity, state);
  // Kept even when no weapon is worn or one is still loading; modelsArrived then hangs it by this
  // state.
  _inCity = state;
  ResetWeaponPosition();
}

void ACTEquipWeapon::ChangeParent() {
  SCRIPTED(ChangeParent);
  ResetWeaponPosition();
}

void ACTEquipWeapon::ResetWeaponPosition() {
  SCRIPTED(ResetWeaponPosition);
  // This reference keeps the record alive during the call below, which receives its slot names by
  // reference.
  const auto data = curEquipData;
  if (data)
    SetWeaponPosition(_inCity ? data->CitySlot : data->Slot, model(0), _inCity ? data->CitySlot2 : data->Slot2,
                      model(1));
}

void ACTEquipWeapon::SetWeaponPosition(const std::string& slotName1, Handle<eng::Node> model1,
                                       const std::string& slotName2, Handle<eng::Node> model2) {
  SCRIPTED(SetWeaponPosition, slotName1, model1, slotName2, model2);
  // The second model is tried unless the first failed for want of its bone.
  if (hang(model1.get(), slotName1)) hang(model2.get(), slotName2);
}

bool ACTEquipWeapon::hang(eng::Node* model, const std::string& slotName) {
  // Nothing to hang counts as success, so that a missing first model doesn't hold back the second.
  if (!model || slotName.empty()) return true;
  eng::Node* slot = bone(slotName);
  if (!slot) {
    ACTSystemDebug::LogError("slot " + slotName + " is not found!!");
    return false;
  }
  model->parent(slot, false);
  model->layerAll(slot->layer);
  // Position and rotation are cleared so that the model sits exactly on its new bone, with nothing
  // left over from the last one. The scale is not touched.
  model->localPos({});
  model->localRot({});
  return true;
}

void ACTEquipWeapon::hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle&) {
  // The base asks for one particle object per model, so place 0 goes to the first weapon and place
  // 1 to the second.
  if (model(place)) particle.parent(model(place), false);
  ChangeGameObjectLayer(&particle);
}

void ACTEquipWeapon::ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                                const Values& paramsList) {
  SCRIPTED(ChangeEquipShaderAndParams, shader, paramsNameList, paramsList);
  // Goes over a copy, so the loop and its materials hold even if a call within it takes the weapon
  // off and empties materials_.
  for (const auto& material : std::array(materials_))
    if (material) ChangeEquipWeaponShaderAndParams(material, shader, paramsNameList, paramsList);
}

void ACTEquipWeapon::ChangeEquipWeaponShaderAndParams(const Ref<eng::Material>& mat, const Ref<eng::Shader>& shader,
                                                      const Names& paramsNameList, const Values& paramsList) {
  SCRIPTED(ChangeEquipWeaponShaderAndParams, mat, shader, paramsNameList, paramsList);
  applyShader(mat, shader, paramsNameList, paramsList);
}

void ACTEquipWeapon::ChangeSelfShadingLightDir(Vec3 cameraForward) {
  SCRIPTED(ChangeSelfShadingLightDir, cameraForward);
  ACTEquip::ChangeSelfShadingLightDir(cameraForward);
  // A zero direction reaches the base but leaves the weapon's materials as they are.
  if (cameraForward == Vec3()) return;
  for (const auto& material : std::array(materials_))
    if (material) ChangeSelfShadingLightDir(material, cameraForward);
}
