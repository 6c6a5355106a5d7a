#pragma once
#include "actor/equipment/ACTEquipCloth.h"
#include "actor/equipment/ACTEquipSingleModel.h"
#include "actor/equipment/ACTEquipWeapon.h"

// The seven equipment slots of an actor, and the looks that concern its whole skin.
class ACTEquipController : public Object {
  CLASS(ACTEquipController, Object);
  CONSTANT(float, DEFAULT_HIGH_LIGHT_VALUE, 1);
  CONSTANT(float, DEFAULT_HIGH_LIGHT_DURATION, 0.2f);
  FIELD(0, Ref<ACTEquipCloth>, equipCloth);
  FIELD(0, Ref<ACTEquipWeapon>, equipWeapon);
  FIELD(0, Ref<ACTEquipWing>, equipWing);
  FIELD(0, Ref<ACTEquipMagicWeapon>, equipMacigWeapon);
  FIELD(0, Ref<ACTEquipGreatWeapon>, equipGreateWeapon);
  FIELD(0, Ref<ACTEquipSoulcalibur>, equipSoulcalibur);
  FIELD(0, Ref<ACTEquipMagicFormation>, equipMagicFormation);
  FIELD(0, bool, isRendering);  // a camera sees the skin
  FIELD(0, float, highLightValue, DEFAULT_HIGH_LIGHT_VALUE);
  FIELD(0, double, highLightEndTime);

  explicit ACTEquipController(ACTActor& actor);
  void made() override;
  Ref<ACTEquip> slot(ACTEquipmentType type) const;  // none for an unknown kind

  // In the slot of the record's kind; never in that of the magic formation.
  void AddEquip(int32_t equipID, int32_t particleID, int32_t flowID);
  void RemoveEquip(int32_t equipID);
  void OnActorDestroy();
  void Update();

  // ---- The skin: the skinned renderers that the model had at its creation, with the materials that they had then
  void HighLight(float duration, float value);  // the flash of a hit
  void CheckHighLight();
  void SkinVisible(bool visible);
  std::vector<Handle<eng::Renderer>> GetSkinnedMeshRenderers();
  std::vector<Ref<eng::Material>> GetMaterials();
  void GetMeshRenderer();
  void OnBecameVisible(eng::Node* object);
  void OnBecameInvisible(eng::Node* object);

  // ---- Passed on to clothing and weapon
  void isTransparent(bool value);
  void isShelter(bool value);
  void ChangeSelfShadingLightDir(Vec3 cameraForward);

 private:
  Ref<ACTEquip> slotOfRecord(int32_t equipID) const;

  Handle<ACTActor> _actor;
  std::vector<Handle<eng::Renderer>> _smrList;
  bool isGathered_ = false;
};
