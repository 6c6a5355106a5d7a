#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Lotteries.
class LotteryManager : public FeatureManager, public Singleton<LotteryManager> {
  CLASS(LotteryManager, FeatureManager);
  static constexpr Requests request{"lottery_req"};
  void QueryLotteryInfo();
  void OnLotteryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::LotteryManager;
