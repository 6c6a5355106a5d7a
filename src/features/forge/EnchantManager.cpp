/*
 * Sends the enchanting requests, each under its own action id, with the part first and then the
 * slot or type where one is needed. The methods check nothing and return nothing, so a caller such
 * as EnchantMiddleView has to make sure that there is a piece. The answers arrive together in
 * OnEnchantResp.
 */
#include "features/forge/EnchantManager.h"

#include "core/action_config.h"
#include "kernel/Method.h"
#include "net/paid.h"

namespace Modules::Mgr {

DESCRIBE(EnchantManager)

void EnchantManager::RequestEnchant(int32_t part_id, int32_t type) {
  SCRIPTED(RequestEnchant, part_id, type);
  // EnchantMiddleView asks isStillPaying about this same action before it lets him roll again.
  Rpc(paid(ACTION_ENCHANT_COMMON_REQ, Next::Differs), {part_id, type});
}

void EnchantManager::RequestUnlockPart(int32_t part_id) {
  SCRIPTED(RequestUnlockPart, part_id);
  Rpc(ACTION_ENCHANT_PART_OPEN_REQ, {part_id});
}

void EnchantManager::RequestUnlockSlot(int32_t part_id, int32_t slot_id) {
  SCRIPTED(RequestUnlockSlot, part_id, slot_id);
  Rpc(paid(ACTION_ENCHANT_SLOT_OPEN_REQ), {part_id, slot_id});
}

void EnchantManager::RequestUpdateSlotState(int32_t part_id, int32_t slot_id, int32_t type) {
  SCRIPTED(RequestUpdateSlotState, part_id, slot_id, type);
  Rpc(ACTION_ENCHANT_SLOT_LOCK_REQ, {part_id, slot_id, type});
}

void EnchantManager::RequestPartInfo(int32_t part_id) {
  SCRIPTED(RequestPartInfo, part_id);
  Rpc(ACTION_ENCHANT_PART_INFO_REQ, {part_id});
}

void EnchantManager::RequestUpgradeEnchantStair(int32_t part_id) {
  SCRIPTED(RequestUpgradeEnchantStair, part_id);
  Rpc(ACTION_ENCHANT_UP_STAIR_REQ, {part_id});
}

ANSWER(OnEnchantResp, EnchantManager, OnEnchantResp)
void EnchantManager::OnEnchantResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEnchantResp, actionId, errorId, bytes);
  // Without handlers: the views draw new lines when the changed piece reaches them.
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
