/*
 * Sends the arena requests and handles their answers. An answer is matched by its action id to a
 * handler; those that change the arena's state write it into ArenaDataManager before they trigger
 * their event, so listeners read data that is already up to date.
 */
#include "features/arena/ArenaManager.h"

#include "core/action_config.h"
#include "events/ArenaEvents.h"
#include "events/EventDispatcher.h"
#include "features/arena/ArenaDataManager.h"
#include "kernel/Method.h"
#include "net/paid.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(ArenaManager)

void ArenaManager::RequireArenaInfo() {
  SCRIPTED(RequireArenaInfo);
  RPC(ACTION_ARENA_RANK_REQ, {});
}

void ArenaManager::RequireRefreshAreanPlayerInfo() {
  SCRIPTED(RequireRefreshAreanPlayerInfo);
  RPC(ACTION_ARENA_RANK_FRESH_REQ, {});
}

void ArenaManager::RequireArenaChallenge(int32_t rank) {
  SCRIPTED(RequireArenaChallenge, rank);
  // Only the place goes out, not who holds it. Whether it is the player's own place is checked by
  // the caller, not here.
  RPC(paid(ACTION_ARENA_CHALLENGE_REQ), {rank});
}

void ArenaManager::RequireBuyChallengeTime(int32_t buyTimes) {
  SCRIPTED(RequireBuyChallengeTime, buyTimes);
  RPC(paid(ACTION_ARENA_BUY_TIMES_REQ, Next::Differs), {buyTimes});
}

// Both counts must be stored before the event, because ArenaPanel and ArenaBuyTimesViewcs read
// them from ArenaDataManager when it fires.
void ArenaManager::onBought(const Ref<PbArenaBuyTimesResp>& bought) {
  constexpr int32_t kBought = 33405;
  ofPlayer<ArenaDataManager>()->LeftTime = int32_t(bought->times);
  ofPlayer<ArenaDataManager>()->CanBuyTime = int32_t(bought->buy_times);
  EventDispatcher::TriggerEvent(ArenaEvents::UPDATE_ARENA_CHALLENGE_TIME);
  SystemInfoManager::Instance()->Show(kBought, {});
}

ANSWER(OnArenaResp, ArenaManager, OnArenaResp)
void ArenaManager::OnArenaResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnArenaResp, actionId, errorId, bytes);
  answer(actionId, errorId, bytes,
         {{ACTION_ARENA_RANK_REQ,
           [](const Ref<PbArenaInfoResp>& info) {
             ofPlayer<ArenaDataManager>()->UpdateArenaInfo(info);
             EventDispatcher::TriggerEvent(ArenaEvents::UPDATE_ARENA_INFO);
           }},
          {ACTION_ARENA_RANK_FRESH_REQ,
           [](const Ref<PbArenaFreshResp>& opponents) {
             ofPlayer<ArenaDataManager>()->UpdateArenaPlayerList(opponents);
             EventDispatcher::TriggerEvent(ArenaEvents::UPDATE_ARENA_PLAYER_LIST);
           }},
          {ACTION_ARENA_CHALLENGE_REQ,
           [](const Ref<PbArenaChallengeResp>& result) {
             // The result travels as the event's argument, since ArenaDataManager keeps no copy.
             // MyRank and LeftTime aren't touched here; they wait for a later answer, such as the
             // one that ArenaBattleResultView asks for when it closes.
             EventDispatcher::TriggerEvent(ArenaEvents::UPDATE_ARENA_CHALLENGE_RESULT, result);
           }},
          {ACTION_ARENA_BUY_TIMES_REQ, &ArenaManager::onBought}});
}

}  // namespace Modules::Mgr
