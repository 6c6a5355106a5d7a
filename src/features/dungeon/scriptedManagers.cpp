/*
 * Sends the member id and eid of a voice broadcast to the server; the answer handler does nothing
 * itself beyond offering the call to the scripts.
 */
#include "features/dungeon/scriptedManagers.h"

#include "core/action_config.h"
#include "kernel/Method.h"

namespace Modules::Mgr {

DESCRIBE(CombatResultManager, FieldCopyManager)

void CombatResultManager::VoiceBroadcastDbid(int32_t memberId, uint32_t eid) {
  SCRIPTED(VoiceBroadcastDbid, memberId, eid);
  Rpc(ACTION_CHAOS_FIGHT_VOICE_BROADCAST_DBID, {memberId, eid});
}

void CombatResultManager::OnChaosFightResp(uint32_t actionid, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnChaosFightResp, actionid, errorId, bytes);
}

}  // namespace Modules::Mgr
