/*
 * Declares a singleton that sends seal requests and takes their answers.
 */
#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Seals.
class SealManager : public FeatureManager, public Singleton<SealManager> {
  CLASS(SealManager, FeatureManager);
  // Shared by the requests of this class, so they go out under the same name and differ by action
  // id and arguments.
  static constexpr Requests request{"signet_action_req"};
  void RequireSealSoulInfo();
  void OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireSealResolve(const ItemStacks& sealDataList);
  void RequireSealEquip(int32_t equipPosition, int32_t sealId, int32_t sealIndex);
  void RequireSealUndress(int32_t equipPosition, int32_t sealId);
};

}  // namespace Modules::Mgr

using Modules::Mgr::SealManager;
