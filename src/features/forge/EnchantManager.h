#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Enchanting. The server judges every request; what it accepts comes back as changes of the bags.
class EnchantManager : public FeatureManager, public Singleton<EnchantManager> {
  CLASS(EnchantManager, FeatureManager);
  SENDER(Rpc, "enchant_action_req");
  void RequestEnchant(int32_t part_id, int32_t type);  // 1 normal, 2 advanced, 3 special, 4 perfect
  void RequestUnlockPart(int32_t part_id);
  void RequestUnlockSlot(int32_t part_id, int32_t slot_id);
  void RequestUpdateSlotState(int32_t part_id, int32_t slot_id, int32_t type);  // 0 locks it, 1 unlocks it
  void RequestPartInfo(int32_t part_id);
  void RequestUpgradeEnchantStair(int32_t part_id);
  void OnEnchantResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::EnchantManager;
