#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// What is known of another player at a glance.
class LevelAttriManager : public FeatureManager, public Singleton<LevelAttriManager> {
  CLASS(LevelAttriManager, FeatureManager);
  SENDER(RpcCall, "level_action_req");
  // The context comes back with the answer, so that who asked knows it.
  void QueryAvatarSimpleInfo(uint64_t dbid, int32_t context);
  void OnLevelResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::LevelAttriManager;
