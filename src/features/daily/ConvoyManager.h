/*
 * Declares the singleton that receives escort replies as an action id, an error id and undecoded
 * bytes.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The escort.
class ConvoyManager : public FeatureManager, public Singleton<ConvoyManager> {
  CLASS(ConvoyManager, FeatureManager);
  void EscortResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ConvoyManager;
