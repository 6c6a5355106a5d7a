/*
 * Plays the enabled steps of an edited attack chain in order, started by the J key or by the
 * component's PlayAction. Starting only changes the status; Update then calls DoAttack in each
 * frame until the last step has begun and the status returns to STANDBY.
 */
#include "actor/testscene/ACTContinuousAttack.h"

#include "actor/testscene/ACTEditDriver.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ACTContinuousAttack, ACTEditContiAttack)

void ACTContinuousAttack::Update() {
  SCRIPTED(Update);
  if (eng::input().keyDown(eng::KeyCode::J)) PlayContinueAttack();
  UpdateStatus();
}

void ACTContinuousAttack::PlayContinueAttack() {
  SCRIPTED(PlayContinueAttack);
  // A start during a running chain is ignored, so it neither restarts nor queues.
  if (status() == ACTContinueAttackStatus::STANDBY) status(ACTContinueAttackStatus::ATTACKING);
}

void ACTContinuousAttack::UpdateStatus() {
  SCRIPTED(UpdateStatus);
  if (status() == ACTContinueAttackStatus::ATTACKING) DoAttack();
}

void ACTContinuousAttack::DoAttack() {
  SCRIPTED(DoAttack);
  // Works on a copy, so the edited array keeps its disabled steps. It is filtered anew in each
  // call, so switching a step on or off counts even during a chain.
  auto steps = _contiAttack->ActionArr;
  std::erase_if(steps, [](const auto& step) { return !step->Enable; });
  // Starts over after a finished chain, whose index is left at the number of steps, and also when
  // steps were switched off below the index.
  if (size_t(attackIndex) >= steps.size()) attackIndex = 0;
  if (steps.empty()) return;
  // CutTime is in milliseconds and belongs to the step before: with 400, the next one waits until
  // 0.4 seconds after that step began. The first step doesn't wait.
  if (attackIndex > 0 && (eng::realTimeD() - lastAttackTime) * 1000 < steps[attackIndex - 1]->CutTime) return;

  PlayAction(steps[attackIndex]->ActionID);
  lastAttackTime = eng::realTimeD();
  // With two steps, the first leaves the index at 1 and the chain goes on; the second makes it 2
  // and ends it.
  if (size_t(++attackIndex) >= steps.size()) status(ACTContinueAttackStatus::STANDBY);
}

void ACTContinuousAttack::PlayAction(int32_t actionID) {
  SCRIPTED(PlayAction, actionID);
  _customSetting->perform(actionID);
}

void ACTEditContiAttack::wake() {
  // The setting must be fetched first, as the attack made next is given it to perform its actions.
  CustomSetting = node().getOrAdd<ACTEditDriver>()->CustomSetting;
  _continueAttack = make<ACTContinuousAttack>(CustomSettingContiAttack, CustomSetting);
}

void ACTEditContiAttack::PlayAction() {
  SCRIPTED(PlayAction);
  _continueAttack->PlayContinueAttack();
}
