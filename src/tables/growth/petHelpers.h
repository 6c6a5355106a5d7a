#pragma once
#include "tables/growth/petTables.h"

class BaseItemInfo;
class EquipItemInfo;

// The pet and the ride are the two lines of the table `pet`; the other shapes that they can take stand in
// pet_changeling. Whatever is unknown answers 0 or none.
namespace GameData {

class pet_helper : public Object {
  CLASS(pet_helper, Object);
  CONSTANT(int32_t, PET_CONFIG_ID, 1);
  CONSTANT(int32_t, RIDE_CONFIG_ID, 2);
  STATIC_FIELD(float, _autoMountDuration);
  STATIC_FIELD(Ref<ById<Ref<List<float>>>>, boxSizeDic);
  STATIC_FIELD(Ref<ById<float>>, heightDic);
  STATIC_FIELD(Ref<ById<float>>, scaleDic);

  static Ref<pet> GetConfig(int32_t petId);
  static std::string GetStairName(int32_t petId, int32_t stair);  // logged and empty when there is none
  static int32_t GetModelID(int32_t id, int32_t steps);           // a season has models of its own
  static Ref<List<float>> GetShowParamInUI(int32_t id);           // never none

  static int32_t GetMaterialAddExp(int32_t petId, int32_t materialId);
  static int32_t GetUpgradeMaxExp(int32_t petType, int32_t level);
  // The cap at the player's level and the hint at the next one; each stays as it is where there is none.
  static void GetPetSpecialMaterialLimitCondition(int32_t itemID, int32_t& limitNum, std::string& limitTips);

  // Riding a line or a shape.
  static float GetAutoMountDuration();             // the seconds until the player mounts again by himself
  static Ref<List<float>> GetBoxSize(int32_t id);  // of the collision box, in metres
  static float GetHeight(int32_t id);              // of the lock effect, in metres
  static float GetScale(int32_t id);               // of the lock effect; 1 when it is not set
};

class pet_changeling_helper : public Object {
  CLASS(pet_changeling_helper, Object);
  static Ref<pet_changeling> GetConfig(int32_t petId);
  static int32_t GetModel(int32_t petId);
  static Ref<List<float>> GetShowParamInUI(int32_t id);  // never none
  static int32_t GetMaterialAddExp(int32_t petId, int32_t materialId);
  static int32_t GetUpgradeMaxExp(int32_t petType, int32_t level);
};

// What one item is worth when the pet devours it, and when it is given to the guild.
class pet_equipment_devour_helper : public Object {
  CLASS(pet_equipment_devour_helper, Object);
  static Ref<pet_equipment_devour> GetConfig(int32_t id);
  static int32_t GetItemDevourExpGeted(const Ref<BaseItemInfo>& itemInfo);
  static int32_t GetEquipmentDonateScore(const Ref<EquipItemInfo>& itemInfo);
};

}  // namespace GameData
