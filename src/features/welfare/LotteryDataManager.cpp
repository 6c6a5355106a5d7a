#include "features/welfare/LotteryDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(LotteryDataManager)

Ref<Lottery> LotteryDataManager::GetLotteryDataByFunctionId(int32_t functionId) {
  SCRIPTED(GetLotteryDataByFunctionId, functionId);
  NOT_YET();
  return nullptr;
}

}  // namespace Modules::Data
