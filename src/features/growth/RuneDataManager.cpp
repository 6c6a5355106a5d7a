/*
 * Describes the rune data class to the kernel and defines separate queries for the inlay and the
 * decompose notice.
 */
#include "features/growth/RuneDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(RuneDataManager)

bool RuneDataManager::CheckInlayNotice() {
  SCRIPTED(CheckInlayNotice);
  NOT_YET();
  return false;
}

bool RuneDataManager::CheckDecomposeNotice() {
  SCRIPTED(CheckDecomposeNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
