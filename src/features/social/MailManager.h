#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Letters.
class MailManager : public FeatureManager, public Singleton<MailManager> {
  CLASS(MailManager, FeatureManager);
  static constexpr Requests request{"mail_action_req"};
  void RequestMailList(uint64_t avatar_dbid);
  void onMailResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MailManager;
