#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's pet and ride.
class PetDataManager : public Object {
  CLASS(PetDataManager, Object);
  bool CheckPetEquipDevourNotice();
  bool CheckPetNotice(int32_t petType);
};

}  // namespace Modules::Data

using Modules::Data::PetDataManager;
