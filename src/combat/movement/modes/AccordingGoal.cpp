/*
 * The frame loop for modes that run to a goal. Update() checks whether the creature may move, lets
 * the derived advance() do one frame, brings the entity after the model, and calls finish() once
 * advance() answers false. What finish() does was set beforehand through setOut().
 */
#include "combat/movement/modes/AccordingGoal.h"

#include "actor/ACTActor.h"
#include "engine/time.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(AccordingGoal)

void AccordingGoal::setOut(float speed, bool changesAI, uint32_t dropId) {
  _moveSpeed = speed;
  needChangeAI = changesAI;
  lockTargetId = dropId;
  can_not_move_frame = 0;
}

void AccordingGoal::ResetSpeed(float speed) {
  SCRIPTED(ResetSpeed, speed);
  _moveSpeed = speed;
}

bool AccordingGoal::Update() {
  SCRIPTED(Update);
  if (!canDrive()) return false;
  if (!_owner->CanActiveMove()) {
    // Short hindrances are waited out: 29 blocked updates in a row change nothing, the 30th halts
    // and ends the mode without finish(). One free update starts the count anew.
    if (++can_not_move_frame < kFramesOfPatience) return true;
    halt();
    StopMoveBecauseCanNotActiveMove();
    return false;
  }
  can_not_move_frame = 0;
  const bool goesOn = advance();
  followModel();
  if (!goesOn) finish();
  return goesOn;
}

void AccordingGoal::OnLeave() {
  SCRIPTED(OnLeave);
  halt();
  if (!isPlayer()) return;
  reportStop();
  // This also serves a player who leaves midway. After an arrival it is the second call, so
  // whatever finish() does must bear repeating.
  finish();
}

void AccordingGoal::finish() {
  ChangPlayerAvatareToAutoFight(needChangeAI);
  DoingAfterStopMove();
}

void AccordingGoal::StopMoveBecauseCanNotActiveMove() { SCRIPTED(StopMoveBecauseCanNotActiveMove); }

void AccordingGoal::DoingAfterStopMove() {
  SCRIPTED(DoingAfterStopMove);
  if (lockTargetId != 0) PlayerAvatar::Player()->SetLockDropItemIdByAI(lockTargetId, false, false);
}

void AccordingGoal::runToward(Vec3 way, Vec3 lookAt) const {
  drive(normalise(way) * _moveSpeed);
  movingActor()->FaceTo(lookAt);
}

float AccordingGoal::step() const { return _moveSpeed * eng::delta(); }
float AccordingGoal::shortfall() { return GameData::global_params_helper::GetTaskTargetPointMixDistance(); }
