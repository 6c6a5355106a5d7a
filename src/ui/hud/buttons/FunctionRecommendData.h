#pragma once
#include "kernel/Enum.h"
#include "kernel/List.h"

namespace ModuleMainUI {

CONSTANTS(FunctionRecommendType, LevelLowType = 0, FightLowType = 1);  // what is too low

// What the panel that tells how to become stronger is opened with.
class FunctionRecommendData : public Object {
  CLASS(FunctionRecommendData, Object);
  FIELD(0, Ref<List<int32_t>>, ids);  // of the table function_recommend
  FIELD(0, int32_t, type);
  FIELD(0, int32_t, combat);  // the fight force that is named with FightLowType
};

}  // namespace ModuleMainUI
