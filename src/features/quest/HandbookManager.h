/*
 * Declares the singleton that queries the handbook; its request goes through the constexpr
 * `request` object, which is bound to "handbook_req" and shared by the class.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The handbook of cards.
class HandbookManager : public FeatureManager, public Singleton<HandbookManager> {
  CLASS(HandbookManager, FeatureManager);
  static constexpr Requests request{"handbook_req"};
  void RequireHandbookInfo();
  void OnHandbookResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::HandbookManager;
