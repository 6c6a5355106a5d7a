#pragma once
#include "features/FeatureManager.h"
#include "features/guild/RedEnvelopeData.h"

namespace Modules::Mgr {

// Asks for red envelopes, hands them out and takes shares. The views hear of it by RedEnvelopeEvents.
class RedEnvelopeManager : public FeatureManager, public Singleton<RedEnvelopeManager> {
  CLASS(RedEnvelopeManager, FeatureManager);
  SENDER(RpcCall, "red_envelope_action_req");
  void RedEnvelopeListReq();
  void RedEnvelopeMsgReq();                                                                     // the history
  void RedEnvelopeEditReq(uint64_t redEnvelopeId, const std::string& desc, int32_t sendCount);  // hands out a gift
  void RedEnvelopeManualReq(int32_t diamond, int32_t count, const std::string& content);        // pays for one
  void RedEnvelopeGainReq(uint64_t redEnvelopeId);                                              // takes a share
  void RedEnvelopeRandReq(uint64_t redEnvelopeId);                                              // who has got how much
  void RedEnvelopeFreshReq(uint64_t redEnvelopeId);                                             // its present state
  void OnRedEnvelopeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::RedEnvelopeManager;
