#include "features/sound/AudioManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SoundController, AudioManager)

uint32_t SoundController::Play(int32_t, bool, const Callback<void()>&) {
  NOT_YET();
  return 0;
}

void AudioManager::OnActorDestroy() { NOT_YET(); }

void AudioManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  NOT_YET();
}

void AudioManager::AddAudioListener() {
  SCRIPTED(AddAudioListener);
  NOT_YET();
}
