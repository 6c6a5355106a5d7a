#pragma once
#include "items/kinds/EquipItemInfo.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The player's pet and ride.
class PetDataManager : public Object {
  CLASS(PetDataManager, Object);
  bool CheckPetEquipDevourNotice();
  bool CheckPetNotice(int32_t petType);
  FIELD(0, int32_t, DefaultSelectedDevourEquipmentQuality);
  FIELD(0, int32_t, DefaultSelectedDevourEquipmentStairs);
  ItemStacks GetDevourEquipList();
  bool CanSelectDevour(const Ref<EquipItemInfo>& equipItemInfo, int32_t selectQuality, int32_t selectStairs,
                       int32_t selectStarLevel);
  int32_t levelOfPet(int32_t petId);
};

}  // namespace Modules::Data

using Modules::Data::PetDataManager;
