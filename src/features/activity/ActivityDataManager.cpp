#include "features/activity/ActivityDataManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Data {

DESCRIBE(ActivityDataManager)

void ActivityDataManager::Destory() {
  SCRIPTED(Destory);
  NOT_YET();
}

Ref<Activity> ActivityDataManager::GetActivity(int32_t activityId) {
  SCRIPTED(GetActivity, activityId);
  NOT_YET();
  return nullptr;
}

Ref<ById<Ref<Activity>>> ActivityDataManager::GetActivityDicByFunctionId(int32_t functionId) {
  SCRIPTED(GetActivityDicByFunctionId, functionId);
  NOT_YET();
  return nullptr;
}

bool ActivityDataManager::CheckActivityFunctionAllClose(int32_t functionId, bool isTip) {
  SCRIPTED(CheckActivityFunctionAllClose, functionId, isTip);
  NOT_YET();
  return true;
}

bool ActivityDataManager::CheckActivityFunctionNotice(int32_t functionId) {
  SCRIPTED(CheckActivityFunctionNotice, functionId);
  NOT_YET();
  return false;
}

Ref<ById<Ref<Activity>>> ActivityDataManager::GetActivityDic(int32_t functionId) {
  SCRIPTED(GetActivityDic, functionId);
  NOT_YET();
  return nullptr;
}

}  // namespace Modules::Data
