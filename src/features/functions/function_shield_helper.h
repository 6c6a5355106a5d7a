#pragma once
#include "tables/system/functionTables.h"

namespace GameData {

// Functions that are switched off for one build of the client, and their panels with them.
class function_shield_helper : public Object {
  CLASS(function_shield_helper, Object);
  static void InitShieldFuncSet(const std::string& gameId, const std::string& platform, const std::string& channel);
  static bool IsOpen(int32_t funcId);
  static bool IsShowPanel(int32_t panelId);
  static Ref<function_shield> GetCfgData(int32_t id);  // none when unknown
  static void AddShieldPanelSet(const Ref<List<int32_t>>& panelList);
};

}  // namespace GameData
