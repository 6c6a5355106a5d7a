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

}  // namespace Modules::Data
