/*
 * Declares the singleton that receives arena replies as an action id, an error id and undecoded
 * bytes.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The arena.
class ArenaManager : public FeatureManager, public Singleton<ArenaManager> {
  CLASS(ArenaManager, FeatureManager);
  void OnArenaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ArenaManager;
