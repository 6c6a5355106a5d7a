#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The territories that servers fight for.
class CrossManorManager : public FeatureManager, public Singleton<CrossManorManager> {
  CLASS(CrossManorManager, FeatureManager);
  void OnCrossTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CrossManorManager;
