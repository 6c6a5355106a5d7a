#pragma once
#include "features/FeatureManager.h"
#include "features/Unanswered.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Pets, rides and their shapes. The type comes first: a PetType. Costs and limits are the server's business.
class PetManager : public FeatureManager, public Singleton<PetManager> {
  CLASS(PetManager, FeatureManager);
  SENDER(RPC, "pet_action_req");
  void RequestInitPkgData();

  void RequirePetInfo(int32_t petType);
  void RequirePetPromote(int32_t petType, int32_t materialId, int32_t num);
  void RequirePetSpecialPromote(int32_t petType, int32_t materialId, int32_t num);
  void RequirePetEquipmentDevour(int32_t petType, const ItemStacks& equipmentList);
  void RequirePetHide(int32_t petType, int32_t state);  // 1: nobody sees it in the world
  void RequirePetOnBattle(int32_t petType, int32_t petId, int32_t stage);

  void RequirePetSwitchShapeInfo(int32_t petType);
  void RequireActivePetSwitchShape(int32_t petType, int32_t petId);
  void RequireSwitchShapePetPromote(int32_t petType, int32_t petId, int32_t materialId, int32_t num);
  void RequireSwitchShapePetUpgrade(int32_t petType, int32_t petId);  // by a star

  void OnPetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  Unanswered shapes_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::PetManager;
