#pragma once
#include "core/time/ServerAlarm.h"
#include "kernel/List.h"
#include "kernel/property.h"
#include "net/Listeners.h"
#include "protocol/investment.h"
#include "tables/shop/investmentTables.h"

namespace Modules::Data {

class Investment;

// One return of an investment: number 0 comes at once, the others at milestones. After a higher plan was bought, a
// return can be drawn again.
class InvestmentData : public Object {
  CLASS(InvestmentData, Object);
  FIELD(0, int32_t, InvestmentIndex);
  InvestmentData(int32_t investmentIndex, const Handle<Investment>& investment)
      : InvestmentIndex(investmentIndex), investment_(investment) {}
  Ref<Investment> investment() const { return Ref(investment_.get()); }
  void UpdateServerData(const Ref<PbInvestmentPlanData>& data);
  int32_t Status() const;               // 2: to be drawn; 1: not yet
  int32_t DrawInvestmentLevel() const;  // the plan under which it was drawn last; 0: never
  bool isFree() const;                  // the scripts' panel gives it for nothing

  // For the plan that the panel shows.
  std::string condition() const;
  int32_t bindDiamond() const;
  std::string tips() const;  // "twice your stake by now"; mostly empty

 private:
  int32_t timesBack(int32_t returns) const;  // the stake, as whole times, after so many returns of the highest plan
  Handle<Investment> investment_;
  Ref<PbInvestmentPlanData> data_;
};

// When the player last looked at a kind of investment, as it is stored.
class InvestmentCache : public Object {
  CLASS(InvestmentCache, Object);
  FIELD(0, int32_t, functionId);
  FIELD(0, int32_t, openTime);            // the second of the server's clock
  FIELD(0, int32_t, firstCanInvestment);  // 1: he can invest, and doesn't know it yet; 2: he does
};

// One kind of investment: a ladder of plans, of which the player buys one and may move up later.
class Investment : public Object {
  CLASS(Investment, Object);
  explicit Investment(const Ref<GameData::investment_type>& config = nullptr) : config_(config) {}
  void made() override;
  int32_t InvestmentTypeId() const;
  int32_t InvestmentTypeFunctionId() const;
  Ref<IntIntDictionary> Condition() const;
  std::string ConditionDescription();
  FIELD(0, Ref<List<Ref<GameData::investment_plan>>>, InvestmentPlanList, make<List<Ref<GameData::investment_plan>>>());
  FIELD(0, Ref<List<Ref<InvestmentData>>>, InvestmentDataList, make<List<Ref<InvestmentData>>>());
  FIELD(0, Ref<GameData::investment_plan>, MaxInvestment);  // the highest; may be none
  OWN_SETTER(int32_t, InvestmentLevel);                     // the plan he has bought; 0: none
  FIELD(0, int32_t, ShowInvestmentLevel);                   // the plan that the panel shows
  FIELD(0, Ref<InvestmentCache>, investmentCache);

  void UpdateServerInvestmentInfo(const Ref<PbInvestmentPlanInfo>& planInfo);
  void UpdateServerInvestmentData(const Ref<PbInvestmentPlanData>& planData);
  void Look();  // the player sees it
  bool IsNotice() const;
  void CheckNotice() const;
  bool isOfThisSeason() const;
  bool hasHigherPlan() const;

 private:
  void onLevelChanged();
  void checkDaily();
  void save() const;
  void pass(const Ref<PbInvestmentPlanData>& planData);
  Ref<GameData::investment_type> config_;
  std::string conditionDescription_;
  Listeners listeners_;
  ServerAlarm midnight_;
};

// One day of the monthly investment.
class MonthInvestmentData : public Object {
  CLASS(MonthInvestmentData, Object);
  explicit MonthInvestmentData(const Ref<GameData::month_investment>& row = nullptr) : row_(row) {}
  void UpdateServerData(const Ref<PbMonthInvestmentData>& data);
  int32_t Day() const;
  int32_t Status() const;  // one of public_config::MONTH_INVESTMENT_STATUS_...
  std::string condition() const;
  int32_t bindDiamond() const;
  std::string tips() const;

 private:
  Ref<GameData::month_investment> row_;
  Ref<PbMonthInvestmentData> data_;
};

}  // namespace Modules::Data

using Modules::Data::Investment;
using Modules::Data::InvestmentCache;
using Modules::Data::InvestmentData;
using Modules::Data::MonthInvestmentData;
