/*
 * Sends the query for the handbook, which carries no arguments, and passes a response's action id,
 * error id and bytes on to `answer`.
 */
#include "features/quest/HandbookManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(HandbookManager)

void HandbookManager::RequireHandbookInfo() {
  SCRIPTED(RequireHandbookInfo);
  request(ACTION_HANDBOOK_QUERY_INFO);
}

void HandbookManager::OnHandbookResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnHandbookResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
