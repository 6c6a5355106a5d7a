/*
 * Fetches rows of global_params by id, with a throw for a missing one, and puts some kept values
 * back to their unread marks so that the next getter reads the table again.
 */
#include "tables/system/global_params_helper.h"

#include "kernel/Method.h"

namespace GameData {

DESCRIBE(KeptParams, global_params_helper)

Ref<global_params> global_params_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(global_params_helper, GetConfig, id);
  return global_params::table.orThrow(id, "配置表global_params.xml 未找到配置项： {0}");
}
std::string global_params_helper::GetGlobalParam(int32_t id) {
  SCRIPTED_STATIC(global_params_helper, GetGlobalParam, id);
  return GetConfig(id)->value();
}

void global_params_helper::OnReloadData() {
  SCRIPTED_STATIC(global_params_helper, OnReloadData);
  _highLightSetting = nullptr;
  _instancePetDict = nullptr;
  _triggerWidth = 0;
  _spaceTimeRiftCityAI = 0;
  _standByActionList = nullptr;
  // Unread is -1 here and not 0, so that a 0 from the table can be kept.
  _fightTipsCdTime = -1;
  _hasInitAiIntervalParams = false;
  _showSeverTimeDict = nullptr;
}

}  // namespace GameData
