/*
 * Declares the singleton for investments. Its requests share the name investment_req; the monthly
 * investment has a request of its own, apart from the typed ones.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Investments.
class InvestmentManager : public FeatureManager, public Singleton<InvestmentManager> {
  CLASS(InvestmentManager, FeatureManager);
  static constexpr Requests request{"investment_req"};
  void RequestMonthInvestmentInfo();
  void RequestInvestmentInfo();
  void InvestmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::InvestmentManager;
