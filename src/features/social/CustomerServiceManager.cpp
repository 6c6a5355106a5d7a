/*
 * Sends the customer service request under the name that the class gives, and takes in answers
 * that carry an action and an error number.
 */
#include "features/social/CustomerServiceManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(CustomerServiceManager)

void CustomerServiceManager::GskfInfoReq() {
  SCRIPTED(GskfInfoReq);
  request(ACTION_GSKF_INFO_REQ);
}

void CustomerServiceManager::OnGskfActionResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnGskfActionResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
