#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Red envelopes.
class RedEnvelopeManager : public FeatureManager, public Singleton<RedEnvelopeManager> {
  CLASS(RedEnvelopeManager, FeatureManager);
  void OnRedEnvelopeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void RedEnvelopeListReq();
};

}  // namespace Modules::Mgr

using Modules::Mgr::RedEnvelopeManager;
