#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Enchanting.
class EnchantManager : public FeatureManager, public Singleton<EnchantManager> {
  CLASS(EnchantManager, FeatureManager);
  void OnEnchantResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::EnchantManager;
