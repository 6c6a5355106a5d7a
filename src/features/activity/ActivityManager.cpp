#include "features/activity/ActivityManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ActivityManager)

void ActivityManager::ReqActivityWorldLevel() {
  SCRIPTED(ReqActivityWorldLevel);
  request(ACTION_ACTIVITY_OPEN_WORLD_LEVEL_INFO_REQ);
}

void ActivityManager::RequestActivityData() {
  SCRIPTED(RequestActivityData);
  NOT_YET();
}

void ActivityManager::ActivityResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(ActivityResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void ActivityManager::OnFireworkResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFireworkResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void ActivityManager::OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnFreeBuyResp, actionId, errorId, bytes);
  NOT_YET();
  showsError(errorId, bytes);
}

void ActivityManager::RequestDrawExchangeFestivalActivityReward(int32_t activityId, int32_t exchangeId, int32_t count) {
  SCRIPTED(RequestDrawExchangeFestivalActivityReward, activityId, exchangeId, count);
  NOT_YET();
}

}  // namespace Modules::Mgr
