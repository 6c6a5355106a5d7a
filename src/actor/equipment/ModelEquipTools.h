#pragma once
#include "actor/equipment/AvatarModelData.h"

// Fills in a character's look from the ids of what it put on, or from the text that the server sends for it:
// "11:2003,5,0;21:3005,0,0", each slot with its model and two effects.
class ModelEquipTools : public Object {
  CLASS(ModelEquipTools, Object);
  using Data = Ref<AvatarModelData>;

  static Data CreateAvatarModelDataByVocation(int32_t vocation);
  static Data CreateAvatarModelData(int32_t vocation, int32_t cloth_dress_id, int32_t wingId,
                                    int32_t magic_weapon_dress_id, int32_t great_weapon_dress_id,
                                    int32_t weapon_dress_id, int32_t soulcalibur_dress_id, int32_t matrix_dress_id);
  static Data CreateAvatarModelDataByVocationAndEquipInfo(int32_t vocation, const std::string& equipInfoStr);
  // The ids come in another order than above.
  static void ResetAvatarModelData(const Data& modelData, int32_t vocation, int32_t cloth_dress_id,
                                   int32_t weapon_dress_id, int32_t wingId, int32_t magic_weapon_dress_id,
                                   int32_t great_weapon_dress_id, int32_t soulcalibur_dress_id,
                                   int32_t matrix_dress_id);
  static void ResetAvatarModelDataByDefault(const Data& modelData);
  static void ResetAvatarModelDataByString(const Data& modelData, const std::string& equipInfoStr);

  static void ResetAvatarModelClothData(const Data& modelData, int32_t id, int32_t vocation);  // id 0: unchanged
  static void ResetAvatarModelWeaponData(const Data& modelData, int32_t id, int32_t vocation);
  static void ResetAvatarModelWingData(const Data& modelData, int32_t id, int32_t vocation);
  static void ResetAvatarModelMagicWeaponData(const Data& modelData, int32_t id, int32_t vocation);
  static void ResetAvatarModelGreatWeaponData(const Data& modelData, int32_t id, int32_t vocation);
  static void ResetAvatarModelSoulcaliburData(const Data& modelData, int32_t id, int32_t vocation);
  static void ResetAvatarModelMagicFormationData(const Data& modelData, int32_t id, int32_t vocation);

  static std::string CalculateSubEquipInfoStr(ACTEquipmentType type, const Ref<AvatarEquipInfo>& avatarEquipInfo);
  static std::string CalculateEquipInfoStr(const Data& modelData);  // cloth, weapon and wing
};
