#include "features/territory/CrossManorManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(CrossManorManager)

void CrossManorManager::OnCrossTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCrossTerritoryResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
