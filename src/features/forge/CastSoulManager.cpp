/*
 * Sends the three requests of soul casting, each with the part's id as its only argument. Nothing
 * is checked before sending, and the answers to all three arrive in OnCastSoulResp.
 */
#include "features/forge/CastSoulManager.h"

#include "core/action_config.h"
#include "kernel/Method.h"

namespace Modules::Mgr {

DESCRIBE(CastSoulManager)

void CastSoulManager::RequestUnlockPart(int32_t part_id) {
  SCRIPTED(RequestUnlockPart, part_id);
  Rpc(ACTION_CAST_SOUL_OPEN_REQ, {part_id});
}

void CastSoulManager::RequestLevelUp(int32_t part_id) {
  SCRIPTED(RequestLevelUp, part_id);
  Rpc(ACTION_CAST_SOUL_LVUP_REQ, {part_id});
}

void CastSoulManager::RequestStairUp(int32_t part_id) {
  SCRIPTED(RequestStairUp, part_id);
  Rpc(ACTION_CAST_SOUL_STUP_REQ, {part_id});
}

ANSWER(OnCastSoulResp, CastSoulManager, OnCastSoulResp)
void CastSoulManager::OnCastSoulResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnCastSoulResp, actionId, errorId, bytes);
  // No action has a handler, because the outcome is seen in the bags.
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
