#include "tables/system/displayHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/LoggerHelper.h"
#include "engine/Console.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(model_show_params_helper, strong_tips_helper)

Ref<model_show_params> model_show_params_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(model_show_params_helper, GetConfig, id);
  const auto row = model_show_params::table[id];
  if (!row) eng::error("model_show_params not containt id:" + toText(id));
  return row;
}
Ref<List<float>> model_show_params_helper::GetShowParamInUI(int32_t id) {
  SCRIPTED_STATIC(model_show_params_helper, GetShowParamInUI, id);
  const auto row = GetConfig(id);
  return row ? row->show_params_in_ui() : nullptr;
}

Ref<strong_tips> strong_tips_helper::GetStrongConfig(int32_t id) {
  SCRIPTED_STATIC(strong_tips_helper, GetStrongConfig, id);
  const auto row = strong_tips::table[id];
  if (!row) LoggerHelper::Error(fmt("strong_tips.xml不包含{0}的配置项", id), true);
  return row;
}

namespace {
struct StrongTips {
  Ref<List<Ref<strong_tips>>> rows = make<List<Ref<strong_tips>>>();
  Ref<List<int32_t>> functions = make<List<int32_t>>();
  StrongTips() {
    const auto ids = strong_tips::table->GetIndexList();
    for (int32_t id : *ids) {
      const auto row = strong_tips_helper::GetStrongConfig(id);
      rows->items.push_back(row);
      if (!ExtensionUtil::Contains(functions, row->function_id())) functions->items.push_back(row->function_id());
    }
  }
};
}  // namespace
Ref<List<Ref<strong_tips>>> strong_tips_helper::StrongTipConfigs() {
  SCRIPTED_STATIC(strong_tips_helper, StrongTipConfigs);
  return eng::single<StrongTips>().rows;
}
Ref<List<int32_t>> strong_tips_helper::StrongTipFuncIdSet() {
  SCRIPTED_STATIC(strong_tips_helper, StrongTipFuncIdSet);
  return eng::single<StrongTips>().functions;
}

}  // namespace GameData
