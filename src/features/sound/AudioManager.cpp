/*
 * Holds the bodies of the two controllers and of the manager that has one of each; none of them
 * changes a field or calls another.
 */
#include "features/sound/AudioManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SoundController, MusicController, AudioManager)

uint32_t SoundController::Play(int32_t, bool, const Callback<void()>&) {
  NOT_YET();
  return 0;
}

void SoundController::Stop(uint32_t) { NOT_YET(); }
void MusicController::Play(int32_t) { NOT_YET(); }

void AudioManager::OnActorDestroy() { NOT_YET(); }

void AudioManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  NOT_YET();
}

void AudioManager::AddAudioListener() {
  SCRIPTED(AddAudioListener);
  NOT_YET();
}
