#include "features/activity/ActivityDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(ActivityDataManager)

void ActivityDataManager::Destory() {
  SCRIPTED(Destory);
  NOT_YET();
}

}  // namespace Modules::Data
