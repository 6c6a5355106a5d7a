#include "features/daily/DailyActivityManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(DailyActivityManager)

void DailyActivityManager::DailyAppearanceReq() {
  SCRIPTED(DailyAppearanceReq);
  request(ACTION_DAILY_APPEARANCE_REQ);
}

void DailyActivityManager::RewardFindbackInfo() {
  SCRIPTED(RewardFindbackInfo);
  request(ACTION_DAILY_RETRIEVE_BASE_REQ);
}

void DailyActivityManager::DailyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(DailyResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void DailyActivityManager::GetDailyTimeLimitActivityReq() { NOT_YET(); }

}  // namespace Modules::Mgr
