#include "features/guild/RedEnvelopeManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(RedEnvelopeManager)

void RedEnvelopeManager::OnRedEnvelopeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRedEnvelopeResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void RedEnvelopeManager::RedEnvelopeListReq() { NOT_YET(); }

}  // namespace Modules::Mgr
