#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Soul casting.
class CastSoulManager : public FeatureManager, public Singleton<CastSoulManager> {
  CLASS(CastSoulManager, FeatureManager);
  void OnCastSoulResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CastSoulManager;
