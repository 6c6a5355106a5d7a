#include "features/growth/SealManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(SealManager)

void SealManager::RequireSealSoulInfo() {
  SCRIPTED(RequireSealSoulInfo);
  request(ACTION_SOUL_REQ);
}

void SealManager::OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSignetResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
