/*
 * Declares the singleton through which the customer service is asked, together with the name that
 * its requests are sent under.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The customer service.
class CustomerServiceManager : public FeatureManager, public Singleton<CustomerServiceManager> {
  CLASS(CustomerServiceManager, FeatureManager);
  static constexpr Requests request{"gskf_action_req"};
  void GskfInfoReq();
  void OnGskfActionResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CustomerServiceManager;
