#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Myth beasts.
class MythManager : public FeatureManager, public Singleton<MythManager> {
  CLASS(MythManager, FeatureManager);
  static constexpr Requests request{"myth_action_req"};
  void WearInfoReq();
  void OnMythResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void PutOnEquipReq(int32_t gridPosition, int32_t itemId, int32_t animalId);
  void TakeOffEquipReq(int32_t animalId, int32_t part);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MythManager;
