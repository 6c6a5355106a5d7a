/*
 * Declares the singleton for the mall, whose requests share the name market_action_req.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The mall.
class MallManager : public FeatureManager, public Singleton<MallManager> {
  CLASS(MallManager, FeatureManager);
  static constexpr Requests request{"market_action_req"};
  void RequireMallVersion();
  void OnMarketResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  // The count is a double here but an int64_t in RequestBuyItem; a double holds whole numbers
  // exactly only up to 2^53.
  void RequireBuyMallItem(int32_t version, int32_t mallId, int32_t itemId, double count);
  void RequestBuyItem(int32_t itemId, int64_t useCount, const Callback<void()>& callback);  // asks the player first
};

}  // namespace Modules::Mgr

using Modules::Mgr::MallManager;
