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

}  // namespace Modules::Data
