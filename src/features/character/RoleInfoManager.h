#pragma once
#include "features/FeatureManager.h"
#include "features/Unanswered.h"

namespace Modules::Mgr {

// Appearance equipment, dress-up and the realm. Costs and limits are the server's business.
class RoleInfoManager : public FeatureManager, public Singleton<RoleInfoManager> {
  CLASS(RoleInfoManager, FeatureManager);
  SENDER(EquipmentRpc, "appearance_req");
  SENDER(DressUpRpc, "fashion_req");
  static constexpr Requests requestRealm{"realm_req"};
  void RealmRpc(action_config actionId);  // these requests have no arguments
  void RequestInitPkgData();

  void RequireEquipmentData(int32_t equipType);
  void RequireNormalUpgradeEquipment(int32_t equipType, int32_t normalMaterialsId, int32_t num);
  void RequireSpecialUpgradeEquipement(int32_t equipType, int32_t specailMaterialsId, int32_t num);
  void RequirePutOnEquipment(int32_t equipType, int32_t equipId);  // 0: takes off what is worn
  void RequireSwitchEquipmentShapeData(int32_t equipType);
  void RequireUpgradeEquipmentShape(int32_t equipType, int32_t equipId);  // the first level activates it

  void RequireDressUpData(int32_t dressUpType);
  void RequireUpgradeDressUpLevel(int32_t dressUpType);
  void RequireUpgreadDressUp(int32_t dressUpType, int32_t dressUpId);
  void RequireBreakDownDressUpList(int32_t dressUpType);
  void RequireBreakDownDressUp(int32_t dressUpType);
  void RequireDressUpDetailInfo(int32_t dressUpType, int32_t dressUpId);
  void RequirePutOnDressUp(int32_t dressUpType, int32_t dressUpId);

  void RequireRealmData();
  void RequireUpgradeRealm();

  void EquipmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void DressUpResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RealmResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);

 private:
  int32_t promotedType_ = 0;  // the equipment that was fed last
  Unanswered shapes_, dressUps_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::RoleInfoManager;
