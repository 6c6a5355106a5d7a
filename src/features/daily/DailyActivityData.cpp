#include "features/daily/DailyActivityData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(DailyActivityData)

bool DailyActivityData::CheckRewardFindback() {
  SCRIPTED(CheckRewardFindback);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
