#pragma once
#include "kernel/Type.h"

// The conditions of the keyword "Judge". The client knows none itself: the scripts bring them by replacing this method.
class DramaJudgment : public Object {
  CLASS(DramaJudgment, Object);
  static bool ExecuteCondition(const std::string& conditionName, const std::string& conditionValue);
};
