#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Work on the equipment.
class EquipManager : public FeatureManager, public Singleton<EquipManager> {
  CLASS(EquipManager, FeatureManager);
  void OnEquipResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::EquipManager;
