#include "features/welfare/WelfareManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(WelfareManager)

void WelfareManager::RequestLevelReward() {
  SCRIPTED(RequestLevelReward);
  request(ACTION_WELFARE_LEVEL_REWARD_REQ);
}

void WelfareManager::RequestSignInInfo() {
  SCRIPTED(RequestSignInInfo);
  request(ACTION_WELFARE_SIGN_IN_REQ);
}

void WelfareManager::RequirePrayInfo() {
  SCRIPTED(RequirePrayInfo);
  requestBless(ACTION_DAILY_BLESS_INFO_REQ);
}

void WelfareManager::RequestBindInfo() {
  SCRIPTED(RequestBindInfo);
  requestMobile(ACTION_GET_BIND_MOBILE_INFO);
}

void WelfareManager::QueryNoticeRewardStatus() {
  SCRIPTED(QueryNoticeRewardStatus);
  NOT_YET();
}

bool WelfareManager::OnCheckBindPhoneTip() {
  SCRIPTED(OnCheckBindPhoneTip);
  NOT_YET();
  return false;
}

void WelfareManager::ZeroClock() {
  SCRIPTED(ZeroClock);
  NOT_YET();
}

void WelfareManager::WelfareResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(WelfareResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void WelfareManager::OnBlessResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBlessResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void WelfareManager::OnBindMobileResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnBindMobileResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void WelfareManager::OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status) {
  SCRIPTED(OnAnnouncementResp, actionId, errorCode, status);
  NOT_YET();
}

}  // namespace Modules::Mgr
