/*
 * Runs the player's actions as small state machines that are driven by repeated calls of Does().
 * The first call starts an action, later ones end it when its time is up, and a CanDo() that turns
 * false makes it fail. Subclasses hook in through OnStart, OnEnd and OnFail: the stick's action
 * keeps the player's isActiveMoving up to date, and a skill takes its length from the common
 * cooldown.
 */
#include "world/player/playerActions.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "engine/time.h"
#include "world/ai/EntityAI.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(BaseAction, MoveByStick, PlaySkill)

void BaseAction::SetAITargetID(uint32_t targetId) {
  SCRIPTED(SetAITargetID, targetId);
  aiTargetId = targetId;
}
bool BaseAction::CanDo() {
  SCRIPTED(CanDo);
  return true;
}
bool BaseAction::NeedWaiting() {
  SCRIPTED(NeedWaiting);
  return false;
}
bool BaseAction::isOver() const {
  return _state == PlayerActionState::ACTION_STATE_END || _state == PlayerActionState::ACTION_STATE_FAIL;
}

uint32_t BaseAction::Does() {
  SCRIPTED(Does);
  if (isOver()) return _state;
  if (!CanDo()) {
    Stop();
    return _state;
  }
  if (_state == PlayerActionState::ACTION_STATE_READY) {
    // The end time is set before Start() because OnStart may replace it, as PlaySkill does.
    ResetDuration(_duration);
    Start();
  }
  // A duration of 0 ends within the call that started it; a negative one never runs out.
  if (_duration >= 0 && eng::realTimeD() >= _endTime) End();
  return _state;
}

void BaseAction::Start() {
  SCRIPTED(Start);
  // Set before OnStart, which may itself call Stop(); afterwards it would overwrite the failure.
  _state = PlayerActionState::ACTION_STATE_DOING;
  OnStart();
}

void BaseAction::Stop() {
  SCRIPTED(Stop);
  if (isOver()) return;
  // Set before the hook, so that a further Stop() or End() from there returns at once.
  _state = PlayerActionState::ACTION_STATE_FAIL;
  OnFail();
}

void BaseAction::End() {
  SCRIPTED(End);
  if (isOver()) return;
  _state = PlayerActionState::ACTION_STATE_END;
  OnEnd();
}

void BaseAction::ResetDuration(float newDuration) {
  SCRIPTED(ResetDuration, newDuration);
  _duration = newDuration;
  _endTime = eng::realTimeD() + std::max(newDuration, 0.0f);
}

// ---- the stick

static void noteActiveMoving(bool value) {
  if (const auto player = PlayerAvatar::Player()) player->isActiveMoving = value;
}

MoveByStick::MoveByStick(float duration) : BaseAction(duration) {
  define = ActionDefine::MOVE_BY_STICK;
  canBreak = true;
}

uint32_t MoveByStick::Does() {
  SCRIPTED(Does);
  const auto player = PlayerAvatar::Player();
  if (const Handle<ACTActor> model = player ? player->controlActor() : nullptr)
    player->isActiveMoving = player->moveManager->accordingMode() == AccordingMode::AccordingStick &&
                             model->actorController->horizontalSpeed() != Vec3();
  // Runs last, so that OnStart, OnEnd and OnFail have the final say over the flag set above.
  return BaseAction::Does();
}

void MoveByStick::OnStart() {
  SCRIPTED(OnStart);
  noteActiveMoving(true);
}
void MoveByStick::OnFail() {
  SCRIPTED(OnFail);
  noteActiveMoving(false);
}
void MoveByStick::OnEnd() {
  SCRIPTED(OnEnd);
  noteActiveMoving(false);
}

// ---- a skill

PlaySkill::PlaySkill(int32_t skillPos, uint32_t duration) : BaseAction(float(duration)), _skillPos(skillPos) {
  define = ActionDefine::PLAY_SKILL;
  priority = ActionPriority::PRIORITY_TWO;
  canWait = true;
}

bool PlaySkill::NeedWaiting() {
  SCRIPTED(NeedWaiting);
  const auto skills = PlayerAvatar::Player()->skillManager;
  return skills->CanDo(skills->GetSkillIDByPos(_skillPos)) > 0;
}

void PlaySkill::OnStart() {
  SCRIPTED(OnStart);
  const auto player = PlayerAvatar::Player();
  // The constructor's duration is dropped. 0 marks that none is set, and the last line fills it in
  // only if the calls between haven't.
  _duration = 0;
  // Does() goes on after this Stop() and reaches End(), which finds the action over and leaves the
  // failure.
  if (player->skillManager->PlaySkillByPos(_skillPos, aiTargetId) == 0) return Stop();
  RemoveFightState();
  player->BreakTeleportHome();
  player->BreakUseBloodPack();
  if (_duration == 0) ResetDuration();
}

void PlaySkill::ResetDuration() {
  SCRIPTED(ResetDuration);
  // The cooldown is a point in time: 12.5 at frame time 12.0 gives half a second. One that has
  // passed gives 0, and the action ends in the same Does().
  ResetDuration(std::max(0.0f, float(PlayerAvatar::Player()->skillManager->GetCommonCD() - eng::frameRealTime())));
}

// The plain attack, in the first slot, keeps the fight going.
void PlaySkill::RemoveFightState() {
  SCRIPTED(RemoveFightState);
  const auto player = PlayerAvatar::Player();
  if (_skillPos != 1 && player->entityAI) player->entityAI->blackBoard->RemoveFightingState();
}

void PlaySkill::OnFail() { SCRIPTED(OnFail); }
void PlaySkill::OnEnd() { SCRIPTED(OnEnd); }
