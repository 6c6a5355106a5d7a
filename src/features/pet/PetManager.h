#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Pets and rides.
class PetManager : public FeatureManager, public Singleton<PetManager> {
  CLASS(PetManager, FeatureManager);
  static constexpr Requests request{"pet_action_req"};
  void RequirePetInfo(int32_t petType);
  void RequirePetSwitchShapeInfo(int32_t petType);
  void RequestInitPkgData();
  void OnPetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequirePetEquipmentDevour(int32_t petType, const ItemStacks& equipmentList);
};

}  // namespace Modules::Mgr

using Modules::Mgr::PetManager;
