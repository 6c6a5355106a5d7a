/*
 * Hands an escort reply's action id, error id and bytes unchanged to answer, with an empty fourth
 * argument.
 */
#include "features/daily/ConvoyManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(ConvoyManager)

void ConvoyManager::EscortResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(EscortResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
