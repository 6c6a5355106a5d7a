/*
 * Passes ranking answers on to the shared answer() with an empty table, so no action has a
 * handler.
 */
#include "features/social/RankManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(RankManager)

void RankManager::OnRankResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRankResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
