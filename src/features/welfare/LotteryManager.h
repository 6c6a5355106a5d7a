#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Draws of the treasure hunts. The prizes come with the server's notices of gained items.
class LotteryManager : public FeatureManager, public Singleton<LotteryManager> {
  CLASS(LotteryManager, FeatureManager);
  static constexpr Requests request{"lottery_req"};
  void Rpc(action_config actionId, const std::vector<Value>& param);  // each request goes through it
  void QueryLotteryInfo();
  void QueryLotteryBoard();  // others' prizes
  void RequestRunLottery(int32_t lotteryId, int32_t runCount);
  void RequestRunLotteryWithFreeState(int32_t lotteryId, int32_t runCount, int32_t isFree);
  void OnLotteryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::LotteryManager;
