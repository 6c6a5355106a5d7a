#pragma once
#include "features/FeatureManager.h"

struct PbMarketBuyCount;
struct PbMarketBuysInfo;
struct PbMarketVersion;

namespace Modules::Mgr {

// Buys in the mall, and learns what was bought. Two questions may stand before a purchase: whether a player without VIP
// rights means to spend diamonds, and whether anybody means to spend so many.
class MallManager : public FeatureManager, public Singleton<MallManager> {
  CLASS(MallManager, FeatureManager);
  SENDER(RPC, "market_action_req");
  void RequireMallVersion(int32_t mallVersion);  // the answer brings all counts, too
  void RequireMallBuyInfo(int32_t mallVersion);
  void RequireBuyMallItem(int32_t mallVersion, int32_t mallId, int32_t itemId, double num);
  void RPCWithTips(action_config action, const std::vector<Value>& args);  // the purchase, after the second question
  // Offers to buy what the bag lacks. `callback` runs when the player declines.
  void RequestBuyItem(int32_t itemId, int64_t useCount, const Callback<void()>& callback);
  void OnMarketResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  void onBought(const Ref<PbMarketBuyCount>& count);
  void onCounts(const Ref<PbMarketBuysInfo>& counts);
  void onVersion(const Ref<PbMarketVersion>& version);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MallManager;
