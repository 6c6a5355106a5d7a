#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Appearances, fashions and the realm.
class RoleInfoManager : public FeatureManager, public Singleton<RoleInfoManager> {
  CLASS(RoleInfoManager, FeatureManager);
  static constexpr Requests requestAppearance{"appearance_req"};
  static constexpr Requests requestFashion{"fashion_req"};
  static constexpr Requests requestRealm{"realm_req"};
  void RequestInitPkgData();
  void EquipmentResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void DressUpResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RealmResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::RoleInfoManager;
