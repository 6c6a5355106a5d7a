#pragma once
#include "tables/growth/appearanceTables.h"

// Wings, magic weapons and their like all stand in the table `wing`; the other shapes that they can take are the
// changelings. Whatever is unknown, a vocation too, answers 0, the empty text or none.
namespace GameData {

class wing_helper : public Object {
  CLASS(wing_helper, Object);
  STATIC_FIELD(Ref<List<int32_t>>, _wingTypeList);
  static Ref<wing> GetConfig(int32_t wingId);
  static std::string GetWingName(int32_t wingId);
  static int32_t GetWingModelId(int32_t wingId, int32_t vocation);
  static Ref<List<float>> GetShowParamInUI(int32_t id, int32_t vocation);

  static Ref<List<int32_t>> GetWingTypeList();  // ascending, with 0 for "all"
  static std::string GetWingTypeName(int32_t wingType);

  static int32_t GetMaterialAddExp(int32_t wingId, int32_t materialId);
  static int32_t GetUpgradeMaxExp(int32_t wingId, int32_t level);
  // The cap at the player's level and the hint at the next one; each stays as it is where there is none.
  static void GetWingSpecialMaterialLimitCondition(int32_t itemID, int32_t& limitNum, std::string& limitTips);

  // The table has no such columns: 0 unless the scripts answer.
  static int32_t GetWingIconId(int32_t wingId);
  static int32_t GetWingSmallIconId(int32_t wingId);
  static int32_t GetEffectId(int32_t wingId);
  static int32_t GetEffectIdByWing(const Ref<wing>& config);
};

// An unknown changeling is told on the console.
class changeling_helper : public Object {
  CLASS(changeling_helper, Object);
  static Ref<changeling> GetInstanceCfg(int32_t id);
  static std::string GetChangelingName(int32_t id);
  static int32_t GetWingModelId(int32_t wingId, int32_t vocation);
  static Ref<List<float>> GetShowParamInUI(int32_t id, int32_t vocation);
};

// The two share their ids: the changeling answers where the wing doesn't.
class wing_and_changeling_helper : public Object {
  CLASS(wing_and_changeling_helper, Object);
  static int32_t GetModelId(int32_t id, int32_t vocation);
  static Ref<List<float>> GetShowParamInUI(int32_t id, int32_t vocation);
  static int32_t GetEquipType(int32_t id);
};

}  // namespace GameData
