/*
 * Answers false to any condition unless a script takes the call over at SCRIPTED_STATIC.
 */
#include "world/drama/DramaJudgment.h"

#include "kernel/Method.h"

DESCRIBE(DramaJudgment)

bool DramaJudgment::ExecuteCondition(const std::string& conditionName, const std::string& conditionValue) {
  SCRIPTED_STATIC(DramaJudgment, ExecuteCondition, conditionName, conditionValue);
  return false;
}
