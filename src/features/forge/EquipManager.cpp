/*
 * Sends the player's wishes about equipment to the server, each as an action id with a list of
 * plain integers. The integers carry no names, so their order is the message, and it has to match
 * what the server reads for that action. Nothing is changed locally here; replies come in through
 * OnEquipResp, which hands them to the shared answer.
 */
#include "features/forge/EquipManager.h"

#include "core/action_config.h"
#include "kernel/Method.h"
#include "net/paid.h"

namespace Modules::Mgr {

DESCRIBE(EquipManager)

void EquipManager::RequestEquipPutOn(int32_t gridPosition, int32_t itemId) {
  SCRIPTED(RequestEquipPutOn, gridPosition, itemId);
  RpcCall(ACTION_EQUIP_PUT_REQ, {gridPosition, itemId});
}

void EquipManager::RequestEquipPutOff(int32_t gridPosition, int32_t itemId) {
  SCRIPTED(RequestEquipPutOff, gridPosition, itemId);
  RpcCall(ACTION_EQUIP_OFF_REQ, {gridPosition, itemId});
}

void EquipManager::RequestInlayGem(int32_t equipGridPosition, int32_t equipId, int32_t gemGridPosition, int32_t gemId,
                                   int32_t slotId) {
  SCRIPTED(RequestInlayGem, equipGridPosition, equipId, gemGridPosition, gemId, slotId);
  RpcCall(ACTION_INLAY_GEM_REQ, {equipGridPosition, equipId, gemGridPosition, gemId, slotId});
}

void EquipManager::RequestDgOutGem(int32_t equipGridPosition, int32_t equipId, int32_t slotId) {
  SCRIPTED(RequestDgOutGem, equipGridPosition, equipId, slotId);
  RpcCall(ACTION_DGOUT_GEM_REQ, {equipGridPosition, equipId, slotId});
}

void EquipManager::RequestStrengthen(int32_t equipGridPosition, int32_t equipId) {
  SCRIPTED(RequestStrengthen, equipGridPosition, equipId);
  RpcCall(ACTION_STREN_EQP_REQ, {equipGridPosition, equipId});
}

void EquipManager::RequestSuitUpgrade(int32_t equipGridPosition, int32_t equipId) {
  SCRIPTED(RequestSuitUpgrade, equipGridPosition, equipId);
  // The one action here that goes through paid before it is sent.
  RpcCall(paid(ACTION_EQUIP_SUT_REQ, Next::Differs), {equipGridPosition, equipId});
}

// Takes the id before the position, the other way round from the requests above. Both are int32_t,
// so the compiler accepts a swapped call: item 7001 in cell 3 is (7001, 3) here but (3, 7001) for
// RequestStrengthen.
void EquipManager::RequestDisassembleEquip(int32_t equipId, int32_t gridPosition) {
  SCRIPTED(RequestDisassembleEquip, equipId, gridPosition);
  RpcCall(ACTION_EQUIP_BRK_REQ, {equipId, gridPosition});
}

ANSWER(OnEquipResp, EquipManager, OnEquipResp)
void EquipManager::OnEquipResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnEquipResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
