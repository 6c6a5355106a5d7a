#pragma once
#include "actor/equipment/ACTEquipComponent.h"

class MagicWeaponFollow;

// A slot with one model on a fixed bone. Its flow shows on its particle object.
class ACTEquipSingleModel : public ACTEquipComponent {
  CLASS(ACTEquipSingleModel, ACTEquipComponent);
  ACTEquipSingleModel(ACTActor& actor, Kind kind, const char* slotName)
      : ACTEquipComponent(actor, kind), slotName_(slotName) {}
  FIELD(0, float, scale, 1);  // counts from the next time that the model is attached
  void ChangeParent() override;

 protected:
  void OnPutOn(Ref<ACTDataEquipment> data, int32_t particleID, int32_t flowID, bool isNormalQuality,
               Callback<void()> callback) override;
  void modelsArrived() override;
  void hangParticle(eng::Node& particle, size_t place, const ACTDataEquipParticle& data) override;
  const Loan<eng::Node>& flowCarriers() const override { return particles_; }
  virtual void attach(eng::Node& model) { model.parent(bone(slotName_), false); }

  const char* const slotName_;
};

class ACTEquipWing : public ACTEquipSingleModel {
  CLASS(ACTEquipWing, ACTEquipSingleModel);
  explicit ACTEquipWing(ACTActor& actor)
      : Base(actor, {ACTEquipmentType::Wing, "equipID is not a Wing:"}, "bip_wing") {}
};

class ACTEquipSoulcalibur : public ACTEquipSingleModel {
  CLASS(ACTEquipSoulcalibur, ACTEquipSingleModel);
  explicit ACTEquipSoulcalibur(ACTActor& actor)
      : Base(actor, {ACTEquipmentType::Soulcalibur, "equipID is not a Soulcalibur(剑魂):"}, "bip_soulcalibur") {}
};

// Lies at the feet of the actor, or at those of its ride.
class ACTEquipMagicFormation : public ACTEquipSingleModel {
  CLASS(ACTEquipMagicFormation, ACTEquipSingleModel);
  explicit ACTEquipMagicFormation(ACTActor& actor)
      : Base(actor, {ACTEquipmentType::MagicFormation, "equipID is not a MagicFormation:"}, "bip_master") {}
  void CheckAndSetParent();  // after mounting and dismounting

 protected:
  void attach(eng::Node&) override { CheckAndSetParent(); }
};

// Hangs on no bone: it floats after the actor.
class ACTEquipMagicWeapon : public ACTEquipSingleModel {
  CLASS(ACTEquipMagicWeapon, ACTEquipSingleModel);
  explicit ACTEquipMagicWeapon(ACTActor& actor)
      : Base(actor, {ACTEquipmentType::MagicWeapon, "equipID is not a MagicWeapon(法宝):"}, "bip_magic_weapon") {}
  FIELD(0, Handle<MagicWeaponFollow>, follow);
  PROPERTY(float, speed, passSpeedOn);
  void SetLayer(int32_t layer, bool includeChildren);
  void Realease();  // when the creature gives its model up

 protected:
  void OnTakeOff() override;
  void attach(eng::Node& model) override;

 private:
  void passSpeedOn();
};
