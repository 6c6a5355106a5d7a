/*
 * Plays sounds and listens to changes of the player's properties: Start adds the listeners once,
 * `watch` records how to undo each of its own, and Release runs those undo steps.
 */
#include "features/sound/PlayerSound.h"

#include "features/sound/AudioManager.h"
#include "kernel/Method.h"
#include "net/EntityPropertyManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(PlayerSound)

void PlayerSound::Start() {
  SCRIPTED(Start);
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
  // The list is emptied before the calls, so a second removal finds nothing to undo.
  for (const auto& remove : std::exchange(removals_, {})) remove();
}

void PlayerSound::watch(const std::string& playersProperty, const Callback<void()>& listener) {
  const auto player = PlayerAvatar::Player();
  // The undo step keeps this id and not the player, so it doesn't hold on to the avatar.
  const uint32_t id = player->id;
  EntityPropertyManager::Instance()->AddEventListener(player.get(), playersProperty, listener);
  removals_.push_back([=] { EntityPropertyManager::Instance()->RemoveEventListener(id, playersProperty, listener); });
}

uint32_t PlayerSound::play(int32_t soundID, bool loop) {
  return AudioManager::Instance()->sound->Play(soundID, loop, nullptr);
}
