#pragma once
#include "features/FeatureManager.h"
#include "protocol/mail.h"

namespace Modules::Mgr {

// Asks for the player's agent at the customer service. The server also says by itself when the agent comes and goes.
class CustomerServiceManager : public FeatureManager, public Singleton<CustomerServiceManager> {
  CLASS(CustomerServiceManager, FeatureManager);
  SENDER(RpcCall, "gskf_action_req");
  void GskfInfoReq();
  void GskfCreateChatReq(uint64_t uid);
  void OnGskfActionResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CustomerServiceManager;
