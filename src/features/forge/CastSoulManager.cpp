#include "features/forge/CastSoulManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(CastSoulManager)

void CastSoulManager::OnCastSoulResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCastSoulResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
