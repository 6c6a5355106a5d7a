#pragma once
#include "features/FeatureManager.h"
#include "items/BaseItemInfo.h"

namespace Modules::Mgr {

// Myth beasts. What they wear comes unasked after each change.
class MythManager : public FeatureManager, public Singleton<MythManager> {
  CLASS(MythManager, FeatureManager);
  SENDER(RpcCall, "myth_action_req");
  void WearInfoReq();
  void PutOnEquipReq(int32_t gridPosition, int32_t itemId, int32_t animalId);
  void TakeOffEquipReq(int32_t animalId, int32_t part);
  void TakeOffAllEquip(int32_t animalId);
  void OnAssistReq(int32_t animalId, int32_t status);  // 1: it shall assist, 0: it is called back
  void OnCastReq(const std::vector<Ref<BaseItemInfo>>& itemList);
  void AddAssistNumReq();

  void OnMythResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MythManager;
