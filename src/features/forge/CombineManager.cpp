/*
 * Takes the server's answers about synthesis and passes them to the common answer(), without
 * handlers for single actions.
 */
#include "features/forge/CombineManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(CombineManager)

void CombineManager::OnCombineResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCombineResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
