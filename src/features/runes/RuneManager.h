#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Runes. What a request changes is seen in the two bags of runes and in the player's essence and fragments.
class RuneManager : public FeatureManager, public Singleton<RuneManager> {
  CLASS(RuneManager, FeatureManager);
  SENDER(RPC, "rune_action_req");
  void OnRuneResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireRuneUpgrade(int32_t inlayPosition, int32_t runeId);
  void RequireRuneInlay(int32_t inlayPosition, int32_t runeId, int32_t runeIndex);  // the index is its cell in the bag
  void RequireRuneDecompose(const ItemStacks& runeDataList);
  void RequireRuneExchange(int32_t runeId);
  void RequireRuneUndress(int32_t inlayPosition, int32_t runeId);
  void RequireRuneCompose();  // for the scripts
};

}  // namespace Modules::Mgr

using Modules::Mgr::RuneManager;
