/*
 * Answers questions about wings and changelings by looking up one table row and reading a column
 * from it, with a neutral answer where the row is missing. The wing and changeling lookups stand
 * side by side with the same shape, and the combined helper at the end asks the wing side first
 * and then the changeling side. Only the list of wing types is kept between calls; the other
 * answers are worked out anew each time.
 */
#include "tables/growth/wingHelpers.h"

#include "core/ExtensionUtil.h"
#include "kernel/sort.h"
#include "tables/growth/growthRules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(wing_helper, changeling_helper, wing_and_changeling_helper)

// ---- wings

BY_ID(wing_helper, GetConfig, wing::table[id])
BY_ROW(wing_helper, GetWingName, GetConfig, ExtensionUtil::ToLanguage(row->name()), "")
BY_ID(wing_helper, GetWingIconId, 0)
BY_ID(wing_helper, GetWingSmallIconId, 0)
BY_ID(wing_helper, GetEffectId, GetEffectIdByWing(GetConfig(id)))
int32_t wing_helper::GetEffectIdByWing(const Ref<wing>& config) {
  SCRIPTED_STATIC(wing_helper, GetEffectIdByWing, config);
  return 0;
}

int32_t wing_helper::GetWingModelId(int32_t wingId, int32_t vocation) {
  SCRIPTED_STATIC(wing_helper, GetWingModelId, wingId, vocation);
  const auto row = GetConfig(wingId);
  // The model column is keyed by vocation, so the same wing can look different on two characters.
  return row ? ofVocation(*row->model(), vocation) : 0;
}
Ref<List<float>> wing_helper::GetShowParamInUI(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(wing_helper, GetShowParamInUI, id, vocation);
  const auto row = GetConfig(id);
  return row ? row->show_params_in_ui()->TryGetValue(vocation) : nullptr;
}

Ref<List<int32_t>> wing_helper::GetWingTypeList() {
  SCRIPTED_STATIC(wing_helper, GetWingTypeList);
  // Built at the first call and then handed out as the same list, so a caller that changes it
  // changes it for everybody.
  if (_wingTypeList) return _wingTypeList;
  // Starting with 0 puts the "all" entry in even though no row needs to have that type. Rows of
  // types 3, 1 and 3 give 0, 1, 3.
  std::vector<int32_t> types{0};
  wing::table.each([&](const Ref<wing>& row) { addOnce(types, row->type()); });
  sortStable(types);
  _wingTypeList = make<List<int32_t>>(types);
  return _wingTypeList;
}
std::string wing_helper::GetWingTypeName(int32_t wingType) {
  SCRIPTED_STATIC(wing_helper, GetWingTypeName, wingType);
  constexpr int32_t kAll = 1000032;
  // Type 0 is no real wing type but the "all" entry of GetWingTypeList, so its name comes from the
  // language texts and not from the global parameters.
  return wingType == 0 ? TessikLanguageUtil::GetContent(kAll) : global_params_helper::GetWingTypeName(wingType);
}

int32_t wing_helper::GetMaterialAddExp(int32_t wingId, int32_t materialId) {
  SCRIPTED_STATIC(wing_helper, GetMaterialAddExp, wingId, materialId);
  const auto row = GetConfig(wingId);
  return row ? row->material()->TryGetValue(materialId) : 0;
}
int32_t wing_helper::GetUpgradeMaxExp(int32_t wingId, int32_t level) {
  SCRIPTED_STATIC(wing_helper, GetUpgradeMaxExp, wingId, level);
  const auto row = GetConfig(wingId);
  if (!row) return 0;
  const int32_t exp = row->exp_need()->TryGetValue(level);
  // A zero in exp_need counts as no entry, and the same level is then looked up in exp_need2.
  return exp != 0 ? exp : row->exp_need2()->TryGetValue(level);
}
void wing_helper::GetWingSpecialMaterialLimitCondition(int32_t itemID, int32_t& limitNum, std::string& limitTips) {
  SCRIPTED_STATIC(wing_helper, GetWingSpecialMaterialLimitCondition, itemID, limitNum, limitTips);
  // The item is looked up among the plumes, not the wings. For any other item both outputs keep
  // what the caller put in, so he must set them beforehand.
  if (const auto row = plume::table[itemID]) LevelCap::of(row->level_limit()).tell(limitNum, limitTips);
}

// ---- changelings

BY_ID(changeling_helper, GetInstanceCfg, changeling::table.orPrint(id, "changeling.xml 找不到id:{0}"))
BY_ROW(changeling_helper, GetChangelingName, GetInstanceCfg, ExtensionUtil::ToLanguage(row->name()), "")

int32_t changeling_helper::GetWingModelId(int32_t wingId, int32_t vocation) {
  SCRIPTED_STATIC(changeling_helper, GetWingModelId, wingId, vocation);
  const auto row = GetInstanceCfg(wingId);
  return row ? ofVocation(*row->model(), vocation) : 0;
}
Ref<List<float>> changeling_helper::GetShowParamInUI(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(changeling_helper, GetShowParamInUI, id, vocation);
  const auto row = GetInstanceCfg(id);
  return row ? row->show_params_in_ui()->TryGetValue(vocation) : nullptr;
}

// ---- either

int32_t wing_and_changeling_helper::GetModelId(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(wing_and_changeling_helper, GetModelId, id, vocation);
  const int32_t model = wing_helper::GetWingModelId(id, vocation);
  // The fallback goes by the model and not by the row: a wing without a model for this vocation is
  // also looked up as a changeling.
  return model != 0 ? model : changeling_helper::GetWingModelId(id, vocation);
}
Ref<List<float>> wing_and_changeling_helper::GetShowParamInUI(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(wing_and_changeling_helper, GetShowParamInUI, id, vocation);
  const auto params = wing_helper::GetShowParamInUI(id, vocation);
  return params ? params : changeling_helper::GetShowParamInUI(id, vocation);
}
int32_t wing_and_changeling_helper::GetEquipType(int32_t id) {
  SCRIPTED_STATIC(wing_and_changeling_helper, GetEquipType, id);
  // Here the row decides, so a wing of type 0 answers 0 and the changelings are not asked. Asking
  // them first would print a console message for each plain wing id.
  if (const auto row = wing_helper::GetConfig(id)) return row->type();
  const auto shape = changeling_helper::GetInstanceCfg(id);
  return shape ? shape->type() : 0;
}

}  // namespace GameData
