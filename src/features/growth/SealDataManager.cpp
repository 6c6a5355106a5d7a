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

}  // namespace Modules::Data
