/*
 * Describes the artifact data class to the kernel and defines its query for a notice.
 */
#include "features/growth/ArtifactDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(ArtifactDataManager)

bool ArtifactDataManager::CheckNotice() {
  SCRIPTED(CheckNotice);
  NOT_YET();
  return false;
}

}  // namespace Modules::Data
