/*
 * Looks up how models are placed in panels, and collects the tips on growing stronger. Model
 * parameters are fetched row by row at each call. The tips are gathered together in one StrongTips
 * object, from which both property getters take their list.
 */
#include "tables/system/displayHelpers.h"

#include "core/ExtensionUtil.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(model_show_params_helper, strong_tips_helper)

Ref<model_show_params> model_show_params_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(model_show_params_helper, GetConfig, id);
  return model_show_params::table.orPrint(id, "model_show_params not containt id:{0}");
}
Ref<List<float>> model_show_params_helper::GetShowParamInUI(int32_t id) {
  SCRIPTED_STATIC(model_show_params_helper, GetShowParamInUI, id);
  const auto row = GetConfig(id);
  return row ? row->show_params_in_ui() : nullptr;
}

Ref<strong_tips> strong_tips_helper::GetStrongConfig(int32_t id) {
  SCRIPTED_STATIC(strong_tips_helper, GetStrongConfig, id);
  return strong_tips::table.orLog(id, "strong_tips.xml不包含{0}的配置项");
}

namespace {
// The constructor fills both lists in one pass over the index, so rows keeps the index's order.
// The getters hand out these very lists, so callers should not change them.
struct StrongTips {
  Ref<List<Ref<strong_tips>>> rows = make<List<Ref<strong_tips>>>();
  Ref<List<int32_t>> functions = make<List<int32_t>>();
  StrongTips() {
    const auto ids = strong_tips::table->GetIndexList();
    for (int32_t id : *ids) {
      const auto row = strong_tips_helper::GetStrongConfig(id);
      rows->items.push_back(row);
      // Adds a function at its first appearance: function ids 5, 7, 5 give 5, 7.
      if (!ExtensionUtil::Contains(functions, row->function_id())) functions->items.push_back(row->function_id());
    }
  }
};
}  // namespace
Ref<List<Ref<strong_tips>>> strong_tips_helper::StrongTipConfigs() {
  STATIC_GETTER(strong_tips_helper, StrongTipConfigs);
  return eng::single<StrongTips>().rows;
}
Ref<List<int32_t>> strong_tips_helper::StrongTipFuncIdSet() {
  STATIC_GETTER(strong_tips_helper, StrongTipFuncIdSet);
  return eng::single<StrongTips>().functions;
}

}  // namespace GameData
