#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Work on the equipment. The server judges every request; what it accepts comes back as changes of the bags.
class EquipManager : public FeatureManager, public Singleton<EquipManager> {
  CLASS(EquipManager, FeatureManager);
  SENDER(RpcCall, "equip_action_req");
  void RequestEquipPutOn(int32_t gridPosition, int32_t itemId);
  void RequestEquipPutOff(int32_t gridPosition, int32_t itemId);
  void RequestInlayGem(int32_t equipGridPosition, int32_t equipId, int32_t gemGridPosition, int32_t gemId,
                       int32_t slotId);
  void RequestDgOutGem(int32_t equipGridPosition, int32_t equipId, int32_t slotId);
  void RequestStrengthen(int32_t equipGridPosition, int32_t equipId);
  void RequestSuitUpgrade(int32_t equipGridPosition, int32_t equipId);
  void RequestDisassembleEquip(int32_t equipId, int32_t gridPosition);
  void OnEquipResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::EquipManager;
