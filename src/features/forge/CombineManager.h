/*
 * Declares the singleton that receives the server's answers about synthesis; it has no request
 * methods of its own.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The synthesis.
class CombineManager : public FeatureManager, public Singleton<CombineManager> {
  CLASS(CombineManager, FeatureManager);
  void OnCombineResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CombineManager;
