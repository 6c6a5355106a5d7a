/*
 * Holds two checks for mall notices and the look-up of an offer by its item. The look-up can give
 * null, so callers must test the result.
 */
#include "features/market/MallDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(MallDataManager)

bool MallDataManager::CheckMallNotice(int32_t mallType) {
  SCRIPTED(CheckMallNotice, mallType);
  NOT_YET();
  return false;
}

bool MallDataManager::CheckMysteryMallBtn() {
  NOT_YET();
  return {};
}

Ref<MallItemData> MallDataManager::GetMallDataByItemId(int32_t itemId) {
  SCRIPTED(GetMallDataByItemId, itemId);
  NOT_YET();
  return nullptr;
}

}  // namespace Modules::Data
