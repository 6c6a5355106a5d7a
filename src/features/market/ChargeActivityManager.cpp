/*
 * Sends the query about the first top-up, which consists of the action code alone. The call
 * returns no status; replies have their own entry in ChargeActivityResp, where the error code and
 * the bytes go to showsError.
 */
#include "features/market/ChargeActivityManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ChargeActivityManager)

void ChargeActivityManager::QueryFirstChargeStatus() {
  SCRIPTED(QueryFirstChargeStatus);
  request(ACTION_CHARGE_FIRST_REQ);
}

bool ChargeActivityManager::CheckCanShowFirstChargeParticle() {
  SCRIPTED(CheckCanShowFirstChargeParticle);
  NOT_YET();
  return false;
}

void ChargeActivityManager::ChargeActivityResp(uint32_t actionId, uint32_t errorId, uint32_t arg, const Bytes& bytes) {
  SCRIPTED(ChargeActivityResp, actionId, errorId, arg, bytes);
  NOT_YET();
  showsError(errorId, bytes);
}

}  // namespace Modules::Mgr
