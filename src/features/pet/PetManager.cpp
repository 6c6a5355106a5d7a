#include "features/pet/PetManager.h"

#include "core/LuaTable.h"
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

void PetManager::RequirePetEquipmentDevour(int32_t petType, const ItemStacks& equipmentList) {
  SCRIPTED(RequirePetEquipmentDevour, petType, equipmentList);
  const auto pieces = make<LuaTable>();
  for (const auto& stack : std::vector(equipmentList->items)) {
    const auto piece = make<LuaTable>();
    piece->Add(1, stack->GridPosition());
    piece->Add(2, stack->Id());
    piece->Add(3, stack->StackCount());
    pieces->Add(pieces->Count() + 1, piece);
  }
  request(ACTION_PET_DEVOUR_REQ, petType, pieces);
}

}  // namespace Modules::Mgr
