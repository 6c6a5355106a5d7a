#include "features/welfare/LotteryManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(LotteryManager)

void LotteryManager::QueryLotteryInfo() {
  SCRIPTED(QueryLotteryInfo);
  request(ACTION_LOTTERY_QUERY);
}

void LotteryManager::OnLotteryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnLotteryResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
