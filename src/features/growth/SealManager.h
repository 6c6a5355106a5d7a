#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Seals.
class SealManager : public FeatureManager, public Singleton<SealManager> {
  CLASS(SealManager, FeatureManager);
  static constexpr Requests request{"signet_action_req"};
  void RequireSealSoulInfo();
  void OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireSealResolve(const ItemStacks& sealDataList);
};

}  // namespace Modules::Mgr

using Modules::Mgr::SealManager;
