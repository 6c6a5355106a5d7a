#pragma once
#include "kernel/Type.h"
#include "protocol/dungeons.h"

namespace Modules::Data {

// What the day will bring.
class DailyForecastData : public Object {
  CLASS(DailyForecastData, Object);
  void InitDailyForecastData();
};

// The day's activities.
class DailyActivityData : public Object {
  CLASS(DailyActivityData, Object);
  // The rows of the dailies that lead to a bounty task, to an alliance task and to a field.
  FIELD(0, int32_t, monyeRewardDailyId, 1);
  FIELD(0, int32_t, allianceDailyId, 9);
  FIELD(0, int32_t, hangupDailyId, 10);
  void made() override;
  FIELD(0, bool, isShowDailyActivityTips);
  FIELD(0, bool, isDailyHintFirstOpen);
  FIELD(0, bool, isDailyHintLogin);
  FIELD(0, bool, isDailyHintAnotherDay);
  FIELD(0, bool, isDailyHintLimitOpen);
  FIELD(0, bool, isDailyHintAppearanceUp);
  FIELD(0, bool, isDailyHintFirstLogin);
  bool IsDaliyLimitActivityOpened(int32_t activityId);  // true while the player has NOT opened it today
  void SetDaliyLimitActivityOpened(int32_t activityId);
  bool CheckRewardFindback();
  FIELD(0, Ref<PbhangUpGetResp>, pbhangUpGetResp);  // what was gained while offline; may be none
  void RefreshPbhangUpGetResp(const Ref<PbHangUpGetBackResp>& pb);
  FIELD(0, Ref<DailyForecastData>, dailyForecastData, make<DailyForecastData>());
};

}  // namespace Modules::Data

using Modules::Data::DailyActivityData;
