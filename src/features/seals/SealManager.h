#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"
#include "protocol/forge.h"

namespace Modules::Mgr {

// Seals. What a request changes is seen in the two bags of seals; only suits and divine souls have answers of their
// own.
class SealManager : public FeatureManager, public Singleton<SealManager> {
  CLASS(SealManager, FeatureManager);
  SENDER(RPC, "signet_action_req");
  void OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireSealEquip(int32_t equipPosition, int32_t sealId, int32_t sealIndex);  // the index is its cell in the bag
  void RequireSealUndress(int32_t equipPosition, int32_t sealId);
  void RequireSealUpgrade(int32_t equipPosition, int32_t sealId);
  void RequireSealResolve(const ItemStacks& sealDataList);
  void RequireSealSuitInfo();
  void RequireSealSoulInfo();
  void RequireUseSealSoul(int32_t soulId);

 private:
  void onSouls(const Ref<PbSignetSoulList>& souls);
  void onSuits(const Ref<PbSignetSuitInfo>& suits);
};

}  // namespace Modules::Mgr

using Modules::Mgr::SealManager;
