/*
 * Gives the player's sounds a common life cycle, in which Start adds a kind's listeners and
 * Release removes them.
 */
#include "sound/player/PlayerSound.h"

#include "kernel/Method.h"
#include "sound/AudioManager.h"

DESCRIBE(PlayerSound)

void PlayerSound::Start() {
  SCRIPTED(Start);
  // A second Start must not add the listeners twice. The flag stays set after Release, so a
  // released sound does not listen again.
  if (!std::exchange(_started, true)) AddEventListeners();
}

void PlayerSound::Update() { SCRIPTED(Update); }

void PlayerSound::Release() {
  SCRIPTED(Release);
  if (_started) RemoveEventListeners();
}

void PlayerSound::AddEventListeners() { SCRIPTED(AddEventListeners); }

void PlayerSound::RemoveEventListeners() {
  SCRIPTED(RemoveEventListeners);
  listeners_.clear();
}

uint32_t PlayerSound::play(int32_t soundID, bool loop) {
  return AudioManager::Instance()->sound->Play(soundID, loop, nullptr);
}
