#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Soul casting. The server judges every request; what it accepts comes back as changes of the bags.
class CastSoulManager : public FeatureManager, public Singleton<CastSoulManager> {
  CLASS(CastSoulManager, FeatureManager);
  SENDER(Rpc, "cast_soul_action_req");
  void RequestUnlockPart(int32_t part_id);
  void RequestLevelUp(int32_t part_id);
  void RequestStairUp(int32_t part_id);
  void OnCastSoulResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CastSoulManager;
