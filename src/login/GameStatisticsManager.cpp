/*
 * Keeps the furthest step of account and character and sends a step to the server when it rises
 * above that. Both checks share raiseStep; the two event handlers are hooks that do nothing
 * without a script.
 */
#include "login/GameStatisticsManager.h"

#include "events/SceneEvents.h"
#include "events/StatisticsEvent.h"
#include "login/basics.h"
#include "login/PlayerAccount.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(GameStatisticsManager)

void GameStatisticsManager::made() {
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &GameStatisticsManager::OnEnterMap));
  EventDispatcher::AddEventListener(StatisticsEvent::ON_TRIGGER_GUIDE_OR_CG,
                                    bind(this, &GameStatisticsManager::OnTriggerGuideOrCG));
}

template<class Player> static void raiseStep(const Ref<Player>& player, const char* kind, uint16_t step) {
  // Without a player, or with a step that isn't higher, nothing happens: at 5, the steps 3 and 5
  // are dropped and 7 is stored and sent.
  if (!player || player->game_step >= step) return;
  // Stored before the call, so the same step isn't sent twice.
  player->game_step = step;
  LoggerHelper::Info(fmt("[{0}.record_game_step_req:{1}]", kind, step));
  player->RpcCall("record_game_step_req", {step});
}

void GameStatisticsManager::CheckNewStepInAccount(uint16_t newStep) {
  SCRIPTED(CheckNewStepInAccount, newStep);
  raiseStep(PlayerAccount::current(), "account", newStep);
}

void GameStatisticsManager::CheckNewStepInAvatar(uint16_t newStep) {
  SCRIPTED(CheckNewStepInAvatar, newStep);
  raiseStep(PlayerAvatar::Player(), "avatar", newStep);
}

void GameStatisticsManager::OnEnterMap(int32_t mapID) { SCRIPTED(OnEnterMap, mapID); }
void GameStatisticsManager::OnTriggerGuideOrCG(int32_t triggerID) { SCRIPTED(OnTriggerGuideOrCG, triggerID); }
