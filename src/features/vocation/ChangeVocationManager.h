#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The change of vocation. The stars of the senior levels go to VocationDataManager; a level that is reached shows only
// as the player's `vocation_level`.
class ChangeVocationManager : public FeatureManager, public Singleton<ChangeVocationManager> {
  CLASS(ChangeVocationManager, FeatureManager);
  SENDER(RpcCall, "vocation_change_req");
  void SeniorChangeVocationInfoRequire(int32_t vocationLevel);
  void SeniorChangeVocationStageCompleteRequire(int32_t vocationLevel, int32_t stageId);
  void SeniorChangeVocationCompleteRequire(int32_t vocationLevel);
  void RequestChangeVocation(int32_t vocation);  // for another vocation; the game then starts anew
  void VocationChangeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChangeVocationManager;
