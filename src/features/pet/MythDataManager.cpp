#include "features/pet/MythDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(MythDataManager)

bool MythDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

bool MythDataManager::IsOnCast(const Ref<BaseItemInfo>& item) {
  SCRIPTED(IsOnCast, item);
  NOT_YET();
  return false;
}

bool MythDataManager::IsAnimalInAssist(int32_t animalId) {
  SCRIPTED(IsAnimalInAssist, animalId);
  NOT_YET();
  return false;
}

Ref<MythEquipItemInfo> MythDataManager::GetMythEquipItemByPart(int32_t animalId, int32_t part) {
  SCRIPTED(GetMythEquipItemByPart, animalId, part);
  NOT_YET();
  return nullptr;
}

}  // namespace Modules::Data
