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

void MythManager::PutOnEquipReq(int32_t gridPosition, int32_t itemId, int32_t animalId) {
  SCRIPTED(PutOnEquipReq, gridPosition, itemId, animalId);
  NOT_YET();
}

void MythManager::TakeOffEquipReq(int32_t animalId, int32_t part) {
  SCRIPTED(TakeOffEquipReq, animalId, part);
  NOT_YET();
}

}  // namespace Modules::Mgr
