#include "features/pet/MythManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(MythManager)

void MythManager::WearInfoReq() {
  SCRIPTED(WearInfoReq);
  request(ACTION_MYTH_WEAR_INFOS_REQ);
}

void MythManager::OnMythResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMythResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
