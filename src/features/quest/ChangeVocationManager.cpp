/*
 * Sends the chosen vocation to the server as the single argument of the request, and passes a
 * response's action id, error id and bytes on to `answer`.
 */
#include "features/quest/ChangeVocationManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ChangeVocationManager)

void ChangeVocationManager::RequestChangeVocation(int32_t vocation) {
  SCRIPTED(RequestChangeVocation, vocation);
  request(ACTION_VOCATION_CHANGE_MASTER_ROLE_REQ, vocation);
}

void ChangeVocationManager::VocationChangeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(VocationChangeResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
