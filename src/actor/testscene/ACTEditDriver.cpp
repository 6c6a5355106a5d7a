/*
 * Polls the keyboard on each update and performs skills through the setting, which also names the
 * actor.
 */
#include "actor/testscene/ACTEditDriver.h"

#include "kernel/Method.h"

DESCRIBE(ACTEditDriver)

void ACTEditDriver::PlayAction(int32_t actionID) {
  SCRIPTED(PlayAction, actionID);
  CustomSetting->perform(actionID);
}

void ACTEditDriver::update() {
  const auto& bindings = CustomSetting->KeyActionList;
  const auto pressed =
      std::ranges::find_if(bindings, [](const auto& one) { return eng::input().keyDown(one->KeyCode); });
  // Only the first binding whose key went down counts, but space is tested apart, so one frame can
  // play two skills.
  if (pressed != bindings.end()) PlayAction((*pressed)->ActionID);
  if (eng::input().keyDown(eng::KeyCode::Space)) PlayAction(CurrentSelectSkillID);
}
