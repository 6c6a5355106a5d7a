/*
 * Turns input into actions for PlayerActionManager, which holds the current action and the queue
 * of skills. Moving and casting add actions, while leaving a map or hiding the main camera, for
 * which made registers the listeners, stops them.
 */
#include "world/player/PlayerCommandManager.h"

#include "combat/skills/SkillManager.h"
#include "events/CameraEvents.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/SceneEvents.h"
#include "world/player/PlayerActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PlayerCommandManager)

void PlayerCommandManager::made() {
  EventDispatcher::AddEventListener(CameraEvents::HIDE_MAIN_CAMERA,
                                    bind(this, &PlayerCommandManager::OnHideMainCamera));
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &PlayerCommandManager::OnLeaveMap));
}

void PlayerCommandManager::MoveByStick() {
  SCRIPTED(MoveByStick);
  PlayerActionManager& actions = *PlayerActionManager::GetInstance();
  // The same MoveByStick object is used each time, so comparing pointers shows that he already
  // moves, and a held stick neither adds it again nor clears the queue. A new move drops the
  // skills that were waiting.
  if (actions.currentAction == _singleMoveByStick) return;
  actions.ClearSkillActionQueue();
  actions.add(_singleMoveByStick);
}

// Behind a running skill every request waits. Otherwise one that can't be cast now is announced and buffered.
void PlayerCommandManager::PlaySkill(int32_t skillPos, uint32_t aiTargetId) {
  SCRIPTED(PlaySkill, skillPos, aiTargetId);
  PlayerActionManager& actions = *PlayerActionManager::GetInstance();
  SkillManager& skills = *PlayerAvatar::Player()->skillManager;
  const int32_t error = cast<::PlaySkill>(actions.currentAction) ? 0 : skills.CanDo(skills.GetSkillIDByPos(skillPos));
  const auto action = make<::PlaySkill>(skillPos, 1000u);
  action->SetAITargetID(aiTargetId);
  // Zero or less means castable. A positive error sends the action to the queue and its number to
  // the main UI.
  if (error <= 0) return actions.add(action);
  actions.AddToSkillActionQueue(action);
  EventDispatcher::TriggerEvent(MainUIEvents::USE_SKILL_ERROR, error);
}

void PlayerCommandManager::OnLeaveMap(int32_t mapID) {
  SCRIPTED(OnLeaveMap, mapID);
  PlayerActionManager::GetInstance()->StopAllActions();
}

void PlayerCommandManager::OnHideMainCamera() {
  SCRIPTED(OnHideMainCamera);
  // Outside the city the current action goes on.
  if (PlayerAvatar::Player() && GameSceneManager::GetInstance()->IsInCity())
    PlayerActionManager::GetInstance()->StopCurrentAction();
}

void PlayerCommandManager::OnRollBackCommonCD() {
  SCRIPTED(OnRollBackCommonCD);
  // The cast gives null for any other action, which is then left alone.
  if (const auto skill = cast<::PlaySkill>(PlayerActionManager::GetInstance()->currentAction)) skill->ResetDuration();
}
