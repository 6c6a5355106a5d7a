#include "features/pet/PetManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(PetManager)

void PetManager::RequirePetInfo(int32_t petType) {
  SCRIPTED(RequirePetInfo, petType);
  request(ACTION_PET_REQ, petType);
}

void PetManager::RequirePetSwitchShapeInfo(int32_t petType) {
  SCRIPTED(RequirePetSwitchShapeInfo, petType);
  request(ACTION_PET_CHANGELING_REQ, petType);
}

void PetManager::RequestInitPkgData() {
  SCRIPTED(RequestInitPkgData);
  for (const int32_t type : {1, 2}) RequirePetInfo(type);
  for (const int32_t type : {1, 2}) RequirePetSwitchShapeInfo(type);
}

void PetManager::OnPetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPetResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
