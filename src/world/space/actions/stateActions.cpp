/*
 * Runs the countdown phases of a space and passes on the result of its combat. A phase gets its
 * seconds in StartTimer, loses them in update, and when they are gone goes through EndTimer,
 * onTimeUp and Exit in that order. The start wait asks the owner for the delay action, and that
 * one's time limit asks for the win or the loss action. The two result actions share endCombat,
 * which tells the scene first and, in a client map, then the server.
 */
#include "world/space/actions/stateActions.h"

#include "core/action_config.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(BHStateActionBase, BHEntitySetBeginStateAction, BHEntityDelaySetBeginStateAction,
         BHEntityDelaySetEndStateAction, BHEntityPassWinAction, BHEntityPassLoseAction)

using GameData::instance_helper;

void BHStateActionBase::OnEnter() {
  SCRIPTED(OnEnter);
  StartTimer();
}

void BHStateActionBase::countDownFrom(int32_t seconds) {
  isCounting = true;
  timer = float(seconds);
}

void BHStateActionBase::EndTimer() {
  SCRIPTED(EndTimer);
  isCounting = false;
  timer = 0;
}

void BHStateActionBase::update() {
  if (!isCounting) return;
  // The update that brings the timer to 0 or below still returns here, and the next one ends the
  // phase. A countdown from 0 seconds therefore ends at its first update.
  if (timer > 0) {
    timer -= eng::delta();
    return;
  }
  EndTimer();
  onTimeUp();
  Exit();
}

// Where the server runs the space, it starts its own actions, and the client's need no word from it.
void BHStateActionBase::OnFinish() {
  SCRIPTED(OnFinish);
  if (_scene->IsClientScene()) return TriggerNextActions();
  if (_data->action_type_i != EntityActionType::CLIENT) return;
  // A mixed list is filtered id by id: of "5,6", where only 6 is a client record, only 6 starts.
  for (const int32_t actionId : ActionEntitiesUtils::numbers(_data->next_actions_l))
    if (const auto next = _owner->GetEntityData(actionId); next && next->action_type_i == EntityActionType::CLIENT)
      startActions(toText(actionId));
}

void BHEntitySetBeginStateAction::StartTimer() {
  SCRIPTED(StartTimer);
  _isPersistent = true;
  if (_owner->IsDelaySetBeginStateActionIsClientAction())
    countDownFrom(instance_helper::GetStartWait(_scene->GetInstanceID()));
}

void BHEntitySetBeginStateAction::onTimeUp() { _owner->CreateDelaySetBeginStateAction(); }

void BHEntityDelaySetBeginStateAction::StartTimer() {
  SCRIPTED(StartTimer);
  _isPersistent = true;
  if (!_owner->IsPassWinOrPassLoseIsClientAction()) return;
  const int32_t instanceId = _scene->GetInstanceID();
  // The time left is in milliseconds and the timer in seconds. The whole-number division drops the
  // rest, so 90500 gives 90.
  countDownFrom(instance_helper::GetTimeLeft(instanceId) / 1000);
  // A win time of 1 or more goes before a loss time. With neither, the type is NONE, and onTimeUp
  // creates no result action.
  if (instance_helper::GetTimeWin(instanceId) >= 1)
    type = RESULT_TYPE::WIN;
  else
    type = instance_helper::GetTimeLose(instanceId) >= 1 ? RESULT_TYPE::LOSE : RESULT_TYPE::NONE;
}

void BHEntityDelaySetBeginStateAction::onTimeUp() {
  if (type == RESULT_TYPE::WIN) _owner->CreatePassWinAction();
  if (type == RESULT_TYPE::LOSE) _owner->CreatePassLoseAction();
}

void BHEntityDelaySetEndStateAction::StartTimer() {
  SCRIPTED(StartTimer);
  countDownFrom(instance_helper::GetEndWait(_scene->GetInstanceID()));
}

// ---- Results

static void endCombat(BHEntityBase& action, bool isWin) {
  action._scene->OnCombatFinish(isWin);
  action.Finish();
  const GameSceneManager* scenes = GameSceneManager::GetInstance();
  if (!scenes->IsInClientMap()) return;
  PlayerAvatar::Player()->ListRpcCall("mission_action_req", int32_t(action_config::ACTION_FINISH_CLIENT_MISSION),
                                      {isWin ? 1 : 0});
  // This only logs, since the request has already gone out.
  if (scenes->IsInField())
    eng::error(fmt("在野外副本  {0}   mission_action_req   完成客户端副本请求，请查找原因！", isWin ? "Win" : "Lose"));
}

void BHEntityPassWinAction::OnActive() {
  SCRIPTED(OnActive);
  endCombat(*this, true);
}
void BHEntityPassLoseAction::OnActive() {
  SCRIPTED(OnActive);
  endCombat(*this, false);
}
