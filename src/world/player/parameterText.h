#pragma once
#include "tables/system/global_params_helper.h"

// The text of a global parameter that the player can do without; empty when the table lacks it.
inline std::string parameterText(int32_t id) {
  return GameData::global_params::table->ContainsKey(id) ? GameData::global_params_helper::GetGlobalParam(id) : "";
}
