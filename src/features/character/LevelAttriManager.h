#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The attributes that come with levels.
class LevelAttriManager : public FeatureManager, public Singleton<LevelAttriManager> {
  CLASS(LevelAttriManager, FeatureManager);
  void OnLevelResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void QueryAvatarSimpleInfo(uint64_t dbid, int32_t context);
};

}  // namespace Modules::Mgr

using Modules::Mgr::LevelAttriManager;
