/*
 * Clears the clean-up flag when the object is made, since made() calls InitData.
 */
#include "features/activity/NotificationDataManager.h"

#include "kernel/Method.h"

namespace Modules::Data {

DESCRIBE(NotificationDataManager)

void NotificationDataManager::InitData() {
  SCRIPTED(InitData);
  _isCleanNotificationPrevious = false;
}

}  // namespace Modules::Data
