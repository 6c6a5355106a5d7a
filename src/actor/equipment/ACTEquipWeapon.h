#pragma once
#include "actor/equipment/ACTEquipComponent.h"

// One or two models on the bones that the record names: one pair of bones for battle, one for cities and rides.
class ACTEquipWeapon : public ACTEquipComponent {
  CLASS(ACTEquipWeapon, ACTEquipComponent);
  using ACTEquip::ChangeSelfShadingLightDir;
  explicit ACTEquipWeapon(ACTActor& actor, Kind kind = {ACTEquipmentType::Weapon, "equipID is not a Weapon:"})
      : ACTEquipComponent(actor, kind) {}

  void InCity(bool state);  // true at first
  void ResetWeaponPosition();
  void SetWeaponPosition(const std::string& slotName1, Handle<eng::Node> model1, const std::string& slotName2,
                         Handle<eng::Node> model2);
  void ChangeParent() override;
  void ChangeEquipShaderAndParams(const Ref<eng::Shader>& shader, const Names& paramsNameList,
                                  const Values& paramsList) override;
  void ChangeEquipWeaponShaderAndParams(const Ref<eng::Material>& mat, const Ref<eng::Shader>& shader,
                                        const Names& paramsNameList, const Values& paramsList);
  void ChangeSelfShadingLightDir(Vec3 cameraForward) override;

 protected:
  void OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
               Callback<void()> callback) override;
  void OnTakeOff() override;
  void modelsArrived() override;
  void hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle& data) override;
  const Loan<eng::Node>& flowCarriers() const override { return models_; }

 private:
  Names modelPaths(const ACTDataEquipment& data) const;
  bool hang(eng::Node* model, const std::string& slotName);  // false: the bone is missing

  std::array<Ref<eng::Material>, 2> materials_;  // the models' own copies, as they were at their arrival
  bool _inCity = true;
};

class ACTEquipGreatWeapon : public ACTEquipWeapon {
  CLASS(ACTEquipGreatWeapon, ACTEquipWeapon);
  explicit ACTEquipGreatWeapon(ACTActor& actor)
      : ACTEquipWeapon(actor, {ACTEquipmentType::GreatWeapon, "equipID is not a ACTEquipGreatWeapon:"}) {}
};
