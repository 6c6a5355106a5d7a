/*
 * Carries the "Audio" node from the scene root to the player's model when that loads, and back
 * when it is destroyed. The same two handlers move the slot of the background music along. In
 * every frame the component on the node calls Update, which drives the music alone, since pooled
 * sounds register updates of their own.
 */
#include "sound/AudioManager.h"

#include "core/Global.h"
#include "engine/Node.h"
#include "kernel/Method.h"
#include "sound/music/BgMusicAudioSource.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(AudioController, AudioManager)

void AudioController::update() { AudioManager::Instance()->Update(); }

void AudioManager::made() {
  _audioTransform = eng::create("Audio");
  _audioTransform->keep();
  // The player may exist before this object does; if not, OnActorLoaded attaches the node later.
  if (const auto player = PlayerAvatar::Player()) SetAudioParent(player->GetTransform());
  controller = _audioTransform->add<AudioController>();
  if (Global::isDevado) {
    eng::soundVolume(0);
    _audioTransform->localPos({0, 0, -100});
  }
  SCRIPTED_MADE();
}

Handle<eng::Node> AudioManager::gameObject() const {
  GETTER(gameObject);
  return _audioTransform;
}

void AudioManager::SetAudioParent(Handle<eng::Node> parent) {
  SCRIPTED(SetAudioParent, parent);
  if (!_audioTransform) return;
  _audioTransform->parent(parent.get(), !parent);
  if (!parent) return _audioTransform->keep();
  // Clears what is left from the former place, such as the z of -100 that made sets under
  // isDevado, so that the node sits exactly on its new parent.
  _audioTransform->localPos({});
  _audioTransform->localEuler({});
  _audioTransform->localScale({1, 1, 1});
}

void AudioManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  const auto player = PlayerAvatar::Player();
  if (!player) return;
  SetAudioParent(player->GetTransform());
  BgMusicAudioSource::Instance()->putSlotOn(*player);
}

void AudioManager::OnActorDestroy() {
  SCRIPTED(OnActorDestroy);
  SetAudioParent(nullptr);
  BgMusicAudioSource::Instance()->takeSlotOff();
}

void AudioManager::AddAudioListener() {
  SCRIPTED(AddAudioListener);
  // Repeated calls leave a single listener on the node.
  if (_audioTransform) _audioTransform->getOrAdd<eng::SoundListener>();
}

void AudioManager::Update() {
  SCRIPTED(Update);
  music->Update();
}
