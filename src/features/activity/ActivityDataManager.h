#pragma once
#include "features/activity/Activity.h"
#include "features/activity/ExchangeFestivalActivityReward.h"
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The activities that run for a time.
class ActivityDataManager : public Object {
  CLASS(ActivityDataManager, Object);
  void Destory();
  FIELD(0, bool, IsOpenedLimitFestivalActivityPanel);
  FIELD(0, bool, IsOpenedChargeEverydayActivityPanel);
  FIELD(0, int32_t, OpenedFlashSaleRound, -1);
  Ref<Activity> GetActivity(int32_t activityId);
  Ref<ById<Ref<Activity>>> GetActivityDicByFunctionId(int32_t functionId);  // may be none
  Ref<ById<Ref<Activity>>> GetActivityDic(int32_t functionId);              // a copy of the same
  bool CheckActivityFunctionAllClose(int32_t functionId, bool isTip);
  bool CheckActivityFunctionNotice(int32_t functionId);
  FIELD(0, Ref<ExchangeFestivalActivityReward>, currentExchange);
};

}  // namespace Modules::Data

using Modules::Data::ActivityDataManager;
