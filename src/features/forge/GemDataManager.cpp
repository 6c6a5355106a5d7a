/*
 * Describes GemDataManager to the kernel and defines its query for a notice.
 */
#include "features/forge/GemDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(GemDataManager)

bool GemDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
