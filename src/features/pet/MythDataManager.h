#pragma once
#include "items/kinds/mythEquipment.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The player's myth beasts.
class MythDataManager : public Object {
  CLASS(MythDataManager, Object);
  bool CheckNotice();
  FIELD(0, int32_t, BagAnimalId);
  bool IsOnCast(const Ref<BaseItemInfo>& item);
  bool IsAnimalInAssist(int32_t animalId);
  Ref<MythEquipItemInfo> GetMythEquipItemByPart(int32_t animalId, int32_t part);
};

}  // namespace Modules::Data

using Modules::Data::MythDataManager;
