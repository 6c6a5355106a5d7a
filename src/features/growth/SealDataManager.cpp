/*
 * Describes the seal data class to the kernel and defines its queries; the resolve list comes back
 * as a list object rather than null, so a caller can walk it without a check.
 */
#include "features/growth/SealDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(SealDataManager)

bool SealDataManager::CheckSealNotice() {
  SCRIPTED(CheckSealNotice);
  NOT_YET();
  return false;
}

ItemStacks SealDataManager::GetResolveSealList() {
  SCRIPTED(GetResolveSealList);
  NOT_YET();
  return make<List<Ref<BaseItemInfo>>>();
}

bool SealDataManager::CanSelectResolve(const Ref<SealItemInfo>& sealItemInfo, int32_t selectQuality,
                                       int32_t selectStairs) {
  SCRIPTED(CanSelectResolve, sealItemInfo, selectQuality, selectStairs);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
