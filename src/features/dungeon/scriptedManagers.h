#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The voice chat of the chaos fight. Its answers are read by the scripts.
class CombatResultManager : public FeatureManager, public Singleton<CombatResultManager> {
  CLASS(CombatResultManager, FeatureManager);
  SENDER(Rpc, "chaos_fight_req");
  void VoiceBroadcastDbid(int32_t memberId, uint32_t eid);
  void OnChaosFightResp(uint32_t actionid, uint32_t errorId, const Bytes& bytes);
};

// Only the scripts give it anything to do.
class FieldCopyManager : public Object, public Singleton<FieldCopyManager> {
  CLASS(FieldCopyManager, Object);
};

}  // namespace Modules::Mgr
