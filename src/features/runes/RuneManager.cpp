/*
 * Sends the player's rune requests to the server and passes on the answers. Each request method
 * packs its arguments for one action id. Inlaying and decomposing raise an event when they
 * succeed; what the others change is seen in the bags and the player's counts.
 */
#include "features/runes/RuneManager.h"

#include "core/action_config.h"
#include "events/EventDispatcher.h"
#include "events/RuneEvent.h"
#include "items/stackTables.h"
#include "kernel/Method.h"
#include "net/paid.h"

namespace Modules::Mgr {

DESCRIBE(RuneManager)

void RuneManager::RequireRuneCompose() { SCRIPTED(RequireRuneCompose); }

void RuneManager::RequireRuneUpgrade(int32_t inlayPosition, int32_t runeId) {
  SCRIPTED(RequireRuneUpgrade, inlayPosition, runeId);
  RPC(ACTION_RUNE_UPGRADE_REQ, {inlayPosition, runeId});
}

// What it replaces comes into its cell, and a second tap would put that back.
void RuneManager::RequireRuneInlay(int32_t inlayPosition, int32_t runeId, int32_t runeIndex) {
  SCRIPTED(RequireRuneInlay, inlayPosition, runeId, runeIndex);
  // The message wants the bag cell first and the slot last, the reverse of this method's
  // parameters.
  RPC(paid(ACTION_RUNE_INLAY_REQ), {runeIndex, runeId, inlayPosition});
}

void RuneManager::RequireRuneDecompose(const ItemStacks& runeDataList) {
  // The runes are sent by their bag cells, so the list must hold entries of the rune bag.
  SCRIPTED(RequireRuneDecompose, runeDataList);
  RPC(paid(ACTION_RUNE_BREAK_REQ), {idsByCell(runeDataList)});
}

void RuneManager::RequireRuneExchange(int32_t runeId) {
  SCRIPTED(RequireRuneExchange, runeId);
  RPC(paid(ACTION_RUNE_EXCHANGE_REQ), {runeId});
}

void RuneManager::RequireRuneUndress(int32_t inlayPosition, int32_t runeId) {
  SCRIPTED(RequireRuneUndress, inlayPosition, runeId);
  RPC(ACTION_RUNE_REMOVE_REQ, {inlayPosition, runeId});
}

ANSWER(OnRuneResp, RuneManager, OnRuneResp)
void RuneManager::OnRuneResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnRuneResp, actionId, errorId, bytes);
  // RuneDecomposeView waits for the first of these events to refresh its list and play its effect.
  answer(actionId, errorId, bytes,
         {{ACTION_RUNE_BREAK_REQ, [] { EventDispatcher::TriggerEvent(RuneEvent::DECOMPOSE_RUNE_SUCCESS); }},
          {ACTION_RUNE_INLAY_REQ, [] { EventDispatcher::TriggerEvent(RuneEvent::INLAY_RUNE_SUCCESS); }}});
}

}  // namespace Modules::Mgr
