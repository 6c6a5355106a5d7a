#pragma once
#include "tables/system/displayTables.h"

namespace GameData {

// How models stand inside panels.
class model_show_params_helper : public Object {
  CLASS(model_show_params_helper, Object);
  static Ref<model_show_params> GetConfig(int32_t id);  // none when unknown
  static Ref<List<float>> GetShowParamInUI(
      int32_t id);  // scale, offset x and y, rotation x, y and z; none when unknown
};

// The tips that lead players to ways of growing stronger, in the order of their table.
class strong_tips_helper : public Object {
  CLASS(strong_tips_helper, Object);
  static Ref<strong_tips> GetStrongConfig(int32_t id);  // none when unknown
  static Ref<List<Ref<strong_tips>>> StrongTipConfigs();
  static Ref<List<int32_t>> StrongTipFuncIdSet();  // the functions they lead to, each once
};

}  // namespace GameData
