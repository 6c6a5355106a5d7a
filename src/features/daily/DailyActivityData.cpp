#include "features/daily/DailyActivityData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/system/global_params_helper.h"

namespace Modules::Data {

DESCRIBE(DailyForecastData, DailyActivityData)

void DailyActivityData::made() try {
  monyeRewardDailyId = GameData::global_params_helper::GetMoneyRewardDailyId();
  allianceDailyId = GameData::global_params_helper::GetAllianceDailyId();
} catch (const Error&) {
  // Without the parameters the usual rows count.
}

bool DailyActivityData::CheckRewardFindback() {
  SCRIPTED(CheckRewardFindback);
  NOT_YET();
  return false;
}

void DailyForecastData::InitDailyForecastData() { NOT_YET(); }

void DailyActivityData::RefreshPbhangUpGetResp(const Ref<PbHangUpGetBackResp>& pb) {
  SCRIPTED(RefreshPbhangUpGetResp, pb);
  NOT_YET();
}

bool DailyActivityData::IsDaliyLimitActivityOpened(int32_t activityId) {
  SCRIPTED(IsDaliyLimitActivityOpened, activityId);
  NOT_YET();
  return false;
}

void DailyActivityData::SetDaliyLimitActivityOpened(int32_t activityId) {
  SCRIPTED(SetDaliyLimitActivityOpened, activityId);
  NOT_YET();
}

}  // namespace Modules::Data
