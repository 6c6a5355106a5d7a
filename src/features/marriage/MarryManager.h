#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Marriage and children.
class MarryManager : public FeatureManager, public Singleton<MarryManager> {
  CLASS(MarryManager, FeatureManager);
  static constexpr Requests requestBaby{"baby_req"};
  void InitRequire();
  void BabyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnMarriageResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                      const Ref<LuaTable>& table);
  void HeartLockUseRequire(int32_t gridPosition, int32_t itemId);
  void MarriageWeddingNotify();
  void MarriageQueryFereInfo();
  void MarriageGetBoxInfo();
};

}  // namespace Modules::Mgr

using Modules::Mgr::MarryManager;
