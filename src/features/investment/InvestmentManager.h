/*
 * Declares the singleton through which panels ask for investments and returns, and which takes the
 * server's answers to them.
 */
#pragma once
#include "features/FeatureManager.h"

// Declared by name only, as the handlers below take them through Ref.
struct PbInvestmentPlanData;
struct PbInvestmentPlanInfo;
struct PbMonthInvestmentData;
struct PbMonthInvestmentInfo;

namespace Modules::Mgr {

// Invests and draws returns. Types are named by their row in `investment_type`, not by their function.
class InvestmentManager : public FeatureManager, public Singleton<InvestmentManager> {
  CLASS(InvestmentManager, FeatureManager);
  static constexpr Requests request{"investment_req"};
  void RequestInvestmentInfo();
  // The index is that of the return, with 0 for the one that comes at once.
  void RequestDrawReward(int32_t investmentIndex, int32_t investmentType);
  void RequestInvestment(int32_t investmentLevel, int32_t investmentType);
  void RequestMonthInvestmentInfo();
  void RequestDrawMonthInvestment(int32_t day);
  void RequestMonthInvestment();
  // The one entry for answers; it chooses among the private handlers by the action's id.
  void InvestmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  void onPlan(const Ref<PbInvestmentPlanInfo>& plan);
  void onReturn(const Ref<PbInvestmentPlanData>& data);
  void onMonth(const Ref<PbMonthInvestmentInfo>& month);
  void onDay(const Ref<PbMonthInvestmentData>& day);
};

}  // namespace Modules::Mgr

using Modules::Mgr::InvestmentManager;
