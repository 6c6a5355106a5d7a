#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The numbers under which the device reminds of activities; what they hold is up to the scripts.
class NotificationDataManager : public Object {
  CLASS(NotificationDataManager, Object);
  CONSTANT(int32_t, LUCKY_EGG_NOTIFICATION_START_ID, 901);
  CONSTANT(int32_t, LUCKY_EGG_NOTIFICATION_END_ID, 930);
  CONSTANT(int32_t, EXPLORE_TASK_NOTIFICATION_START_ID, 931);
  CONSTANT(int32_t, EXPLORE_TASK_NOTIFICATION_END_ID, 960);
  FIELD(0, int64_t, _exploreTaskNotificationTimeStamp);
  FIELD(0, int32_t, _notificationTaskId);
  FIELD(0, bool, _isCleanNotificationPrevious);
  void made() override { InitData(); }
  void InitData();
};

}  // namespace Modules::Data

using Modules::Data::NotificationDataManager;
