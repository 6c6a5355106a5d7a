#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Titles.
class TitleManager : public FeatureManager, public Singleton<TitleManager> {
  CLASS(TitleManager, FeatureManager);
  static constexpr Requests request{"title_action_req"};
  void RequestTitleBag();
  void OnTitleResp(uint32_t actionId, uint32_t errorId, int32_t specialCode, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::TitleManager;
