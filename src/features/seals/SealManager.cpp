/*
 * Sends the player's actions on seals and divine souls to the server and hands on what comes back.
 * Each request method makes one call through RPC, and the replies arrive at OnSignetResp. Soul and
 * suit replies go on to onSouls and onSuits, which store the data in SealDataManager and then
 * raise an event for the views.
 */
#include "features/seals/SealManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/SealEvent.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/seals/SealDataManager.h"
#include "items/stackTables.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(SealManager)

void SealManager::RequireSealEquip(int32_t equipPosition, int32_t sealId, int32_t sealIndex) {
  SCRIPTED(RequireSealEquip, equipPosition, sealId, sealIndex);
  // The payload runs cell, seal, slot: the reverse of the parameters. The calls for undressing and
  // upgrading put the slot first.
  RPC(ACTION_SIGNET_MARK_REQ, {sealIndex, sealId, equipPosition});
}

void SealManager::RequireSealUndress(int32_t equipPosition, int32_t sealId) {
  SCRIPTED(RequireSealUndress, equipPosition, sealId);
  RPC(ACTION_SIGNET_REMOVE_REQ, {equipPosition, sealId});
}

void SealManager::RequireSealUpgrade(int32_t equipPosition, int32_t sealId) {
  SCRIPTED(RequireSealUpgrade, equipPosition, sealId);
  RPC(ACTION_SIGNET_UPGRADE_REQ, {equipPosition, sealId});
}

void SealManager::RequireSealResolve(const ItemStacks& sealDataList) {
  SCRIPTED(RequireSealResolve, sealDataList);
  RPC(once(ACTION_SIGNET_BREAK_REQ), {idsByCell(sealDataList)});
}

void SealManager::RequireSealSuitInfo() {
  SCRIPTED(RequireSealSuitInfo);
  RPC(ACTION_SIGNET_SUIT_REQ, {});
}

void SealManager::RequireSealSoulInfo() {
  SCRIPTED(RequireSealSoulInfo);
  RPC(ACTION_SOUL_REQ, {});
}

void SealManager::RequireUseSealSoul(int32_t soulId) {
  SCRIPTED(RequireUseSealSoul, soulId);
  RPC(ACTION_SOUL_USE_REQ, {soulId});
}

// ---- answers

ANSWER(OnSignetResp, SealManager, OnSignetResp)
void SealManager::OnSignetResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnSignetResp, actionId, errorId, bytes);
  // A refused upgrade raises its own event, before the handling that all replies share.
  if (errorId != 0 && actionId == uint32_t(ACTION_SIGNET_UPGRADE_REQ))
    EventDispatcher::TriggerEvent(SealEvent::INTENSIFY_REFUSED);
  // The reply to using a soul has the same form as the list of souls, so both go to onSouls.
  answer(actionId, errorId, bytes,
         {{ACTION_SOUL_REQ, &SealManager::onSouls},
          {ACTION_SOUL_USE_REQ, &SealManager::onSouls},
          {ACTION_SIGNET_SUIT_REQ, &SealManager::onSuits}});
}

void SealManager::onSouls(const Ref<PbSignetSoulList>& souls) {
  // Store first, then tell: DivineSoulItem and SealsPanel read SealDataManager as soon as they
  // hear the event.
  ofPlayer<SealDataManager>()->UpdateSealSoulInfo(souls);
  EventDispatcher::TriggerEvent(SealEvent::SEAL_SOUL_INFO_UPDATE);
  GameData::Function::CheckNotice(FunctionIdEnum::Seals);
}

void SealManager::onSuits(const Ref<PbSignetSuitInfo>& suits) {
  // SealsPanel sums its score again on this event, from the steps reached, so the new suits must
  // be stored by then.
  ofPlayer<SealDataManager>()->UpdateSealSuitInfo(suits);
  EventDispatcher::TriggerEvent(SealEvent::SEAL_SUIT_INFO_UPDATE);
}

}  // namespace Modules::Mgr
