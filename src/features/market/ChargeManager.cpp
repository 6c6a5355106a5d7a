/*
 * Sends two top-up requests, one for the list of offers and one for a check, each with an action
 * code and no arguments. Neither returns a result, so callers must not expect data right after the
 * call.
 */
#include "features/market/ChargeManager.h"

#include "core/LoggerHelper.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ChargeManager)

void ChargeManager::RequestChargeInfoList() {
  SCRIPTED(RequestChargeInfoList);
  request(ACTION_CHARGE_INFO_REQ);
}

void ChargeManager::CheckChargeInfo() {
  SCRIPTED(CheckChargeInfo);
  LoggerHelper::Info("CheckChargeInfo");
  request(ACTION_CHARGE_CHECK_REQ);
}

void ChargeManager::OnChargeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChargeResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
