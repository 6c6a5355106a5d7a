#pragma once
#include "features/investment/Investment.h"

namespace Modules::Data {

// The investments of the season that the player plays, or of none.
class InvestmentDataManager : public Object {
  CLASS(InvestmentDataManager, Object);
  void made() override;
  FIELD(0, Ref<ById<Ref<Investment>>>, InvestmentDic, make<ById<Ref<Investment>>>());  // by function
  OWN_SETTER(int32_t, MonthInvestmentStatus, 1);                                       // 1: he has not invested
  FIELD(0, Ref<List<Ref<MonthInvestmentData>>>, MonthInvestmentDataList, make<List<Ref<MonthInvestmentData>>>());
  // The functions that were open because something was left to draw. They stay open while he is in the world.
  FIELD(0, Ref<ById<bool>>, InvestmentOnlineOpenDict);
  void SetOnlineOpenState(int32_t functionId, bool state);
  void UpdateServerMonthInvestmentInfo(const Ref<PbMonthInvestmentInfo>& info);
  void UpdateServerMonthInvestmentData(const Ref<PbMonthInvestmentData>& data);
};

}  // namespace Modules::Data

using Modules::Data::InvestmentDataManager;
