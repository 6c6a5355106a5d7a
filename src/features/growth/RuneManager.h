/*
 * Declares a singleton with one entry for rune answers and one request that names a rune together
 * with its position.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Runes.
class RuneManager : public FeatureManager, public Singleton<RuneManager> {
  CLASS(RuneManager, FeatureManager);
  void OnRuneResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequireRuneUndress(int32_t inlayPosition, int32_t runeId);
};

}  // namespace Modules::Mgr

using Modules::Mgr::RuneManager;
