/*
 * Describes the rune manager to the kernel; answers enter as an action id, an error id and raw
 * bytes, while undressing names both position and rune.
 */
#include "features/growth/RuneManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(RuneManager)

void RuneManager::OnRuneResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRuneResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void RuneManager::RequireRuneUndress(int32_t inlayPosition, int32_t runeId) {
  SCRIPTED(RequireRuneUndress, inlayPosition, runeId);
  NOT_YET();
}

}  // namespace Modules::Mgr
