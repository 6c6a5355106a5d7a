#pragma once
#include "features/FeatureManager.h"
#include "protocol/arena.h"

namespace Modules::Mgr {

// The escort. The server begins and ends it.
class ConvoyManager : public FeatureManager, public Singleton<ConvoyManager> {
  CLASS(ConvoyManager, FeatureManager);
  SENDER(RPC, "escort_req");
  void RequireConvoyTaskInfo();
  void RequireConvoyTask(int32_t convoyType);  // its quality
  void EscortResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ConvoyManager;
