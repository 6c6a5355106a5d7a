/*
 * Turns the state of the stick into motion of the model, both as the usual mode and during a
 * skill. Update checks that the model can be driven and calls steer, which ends in the virtual
 * Move or StopMove, where the subclasses add their own effects. _moving marks a run from its first
 * Move to the next StopMove. Reuse leaves the end time of a timed mode alone, so Reset has to set
 * it.
 */
#include "combat/movement/modes/AccordingStick.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "combat/movement/inputStates.h"
#include "engine/time.h"
#include "world/ai/EntityAI.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerCommandManager.h"

DESCRIBE(AccordingSteering, AccordingStick, AccordingSkill, AccordingStickInSkill)

void AccordingSteering::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  AccordingStateBase::Reuse(owner);
  _moving = false;
}

bool AccordingSteering::steer() {
  followModel();
  if (ControlStickState::strength < 0) return false;
  const bool isHeld = ControlStickState::strength != 0;
  const Vec3 direction = isHeld ? ControlStickState::GetMoveDirectionByControlStick() : Vec3();
  if (isHeld && _owner->CanTurn()) face(direction);
  if (isHeld && _owner->CanActiveMove()) {
    // Otherwise the animation's own displacement would compete with the driven velocity.
    movingActor()->animationController->SetApplyRootMotion(false);
    Move(direction * _owner->moveManager->curMoveSpeed());
  } else {
    StopMove();
  }
  return true;
}

void AccordingSteering::Move(Vec3 movement) {
  SCRIPTED(Move, movement);
  _moving = true;
  drive(movement);
}

void AccordingSteering::StopMove() {
  SCRIPTED(StopMove);
  // A resting stick comes here on every update; only the first call after a run halts the model
  // and reports the stop.
  if (!std::exchange(_moving, false)) return;
  halt();
  reportStop();
}

// ---- outside skills

void AccordingStick::Reuse(EntityCreature* owner) {
  SCRIPTED(Reuse, owner);
  AccordingSteering::Reuse(owner);
  _nextClearTime = 0;
}

bool AccordingStick::Update() {
  SCRIPTED(Update);
  if (!canDrive() || !steer()) return false;
  if (_moving) TryClearPlayerAction();
  return true;
}

void AccordingStick::OnLeave() {
  SCRIPTED(OnLeave);
  StopMove();
}

void AccordingStick::Move(Vec3 movement) {
  SCRIPTED(Move, movement);
  // The base Move sets _moving, so this test must come before it; the block then runs at the start
  // of a run, not on each update.
  if (!_moving) {
    const Ref<PlayerAvatar> player = PlayerAvatar::Player();
    if (player->entityAI) player->entityAI->blackBoard->RemoveFightingState();
    player->BreakTeleportHome();
    player->BreakUseBloodPack();
  }
  AccordingSteering::Move(movement);
}

void AccordingStick::TryClearPlayerAction() {
  SCRIPTED(TryClearPlayerAction);
  if (_nextClearTime >= eng::realTimeD()) return;
  PlayerCommandManager::GetInstance()->MoveByStick();
  _nextClearTime = eng::realTimeD();
}

// ---- during a skill

bool AccordingSkill::Reset(float duration) {
  SCRIPTED(Reset, duration);
  // Reset(1.5) at a clock of 20 lets Update pass up to and including 21.5.
  _endTime = eng::realTimeD() + duration;
  return true;
}

bool AccordingSkill::Update() {
  SCRIPTED(Update);
  return canDrive() && _endTime >= eng::realTimeD();
}

bool AccordingStickInSkill::Update() {
  SCRIPTED(Update);
  return AccordingSkill::Update() && steer();
}

void AccordingStickInSkill::StopMove() {
  SCRIPTED(StopMove);
  if (!_moving) return;
  // This clears _moving, hence the test above it. If the stick is still held but the creature may
  // not move, the mode stays; only strength 0 sends the player back to AccordingStick.
  AccordingSkill::StopMove();
  if (isPlayer() && ControlStickState::strength == 0) ChangeAccordingMode(AccordingMode::AccordingStick);
}

void AccordingStickInSkill::ChangeAccordingMode(int32_t mode) {
  SCRIPTED(ChangeAccordingMode, mode);
  const Ref<MoveManager> moves = PlayerAvatar::Player()->moveManager;
  moves->defaultAccordingMode = mode;
  moves->accordingMode(mode);
}
