#pragma once
#include "actor/equipment/AvatarModelData.h"

class EntityAvatar;

// Keeps the model of a player's character dressed as the dress ids of its entity say. It listens from its creation,
// when the character enters the world, until Release.
class AvatarEquipManager : public Object {
  CLASS(AvatarEquipManager, Object);
  explicit AvatarEquipManager(EntityAvatar* owner);
  void made() override;
  void Release();

  void OnActorLoaded();
  void SetDefaultEquip();
  void PutOnEquips();  // all slots anew

  void OnWeaponChanged();
  void OnGreatWeaponChanged();
  void OnWingChanged();
  void OnMagicWeaponChanged();
  void OnSoulcaliburChanged();
  void OnMatrixDressIdChanged();

 private:
  struct Dress;
  static std::span<const Dress> dresses();
  void change(ACTEquipmentType type);
  int32_t shownId(const Dress& dress) const;
  bool isHidden(const Dress& dress) const;
  int32_t dressId(const char* property) const;
  int32_t clothId() const;
  void putOn(ACTEquipmentType type);

  Handle<EntityAvatar> _owner;
  FIELD(0, Ref<AvatarModelData>, _data, make<AvatarModelData>());
};
