/*
 * Declares the singleton that asks for another vocation; its request goes through the constexpr
 * `request` object, which is bound to "vocation_change_req" and shared by the class.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The change of vocation.
class ChangeVocationManager : public FeatureManager, public Singleton<ChangeVocationManager> {
  CLASS(ChangeVocationManager, FeatureManager);
  static constexpr Requests request{"vocation_change_req"};
  void RequestChangeVocation(int32_t vocation);
  void VocationChangeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChangeVocationManager;
