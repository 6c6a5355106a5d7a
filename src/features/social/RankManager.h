/*
 * Declares the singleton that takes ranking answers as an action, an error and the raw bytes.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Rankings.
class RankManager : public FeatureManager, public Singleton<RankManager> {
  CLASS(RankManager, FeatureManager);
  void OnRankResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::RankManager;
