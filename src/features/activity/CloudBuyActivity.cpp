/*
 * Puts both questions about the activity to SCRIPTED first, with their own arguments; the C++
 * answers are false, and resultStr stays as the caller passed it.
 */
#include "features/activity/CloudBuyActivity.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(CloudBuyActivity)

bool CloudBuyActivity::IsSelfOpening() {
  SCRIPTED(IsSelfOpening);
  NOT_YET();
  return false;
}

bool CloudBuyActivity::HasFunctionItemTimeString(std::string& resultStr) {
  SCRIPTED(HasFunctionItemTimeString, resultStr);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
