/*
 * Answers the notice check for the collected cards with a constant false, and takes notices of
 * gained items without keeping any state.
 */
#include "features/quest/HandbookDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(HandbookDataManager)

bool HandbookDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

void HandbookDataManager::GainItemNotice(int32_t itemId, int32_t operateType) {
  SCRIPTED(GainItemNotice, itemId, operateType);
  NOT_YET();
}

}  // namespace Modules::Data
