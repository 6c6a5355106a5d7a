#include "features/pet/PetDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(PetDataManager)

bool PetDataManager::CheckPetEquipDevourNotice() {
  SCRIPTED(CheckPetEquipDevourNotice);
  NOT_YET();
  return false;
}

bool PetDataManager::CheckPetNotice(int32_t petType) {
  SCRIPTED(CheckPetNotice, petType);
  NOT_YET();
  return false;
}

ItemStacks PetDataManager::GetDevourEquipList() {
  SCRIPTED(GetDevourEquipList);
  NOT_YET();
  return make<List<Ref<BaseItemInfo>>>();
}

bool PetDataManager::CanSelectDevour(const Ref<EquipItemInfo>& equipItemInfo, int32_t selectQuality,
                                     int32_t selectStairs, int32_t selectStarLevel) {
  SCRIPTED(CanSelectDevour, equipItemInfo, selectQuality, selectStairs, selectStarLevel);
  NOT_YET();
  return false;
}

int32_t PetDataManager::levelOfPet(int32_t petId) {
  SCRIPTED(levelOfPet, petId);
  NOT_YET();
  return 0;
}

}  // namespace Modules::Data
