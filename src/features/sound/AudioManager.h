#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Plays sounds by their id.
class SoundController : public Object {
  CLASS(SoundController, Object);
  uint32_t Play(int32_t id, bool loop, const Callback<void()>& onEnd);
  void Stop(uint32_t id);
};

// Plays one track of the music table at a time.
class MusicController : public Object {
  CLASS(MusicController, Object);
  void Play(int32_t id);
};

// All that the player hears.
class AudioManager : public Object, public Singleton<AudioManager> {
  CLASS(AudioManager, Object);
  FIELD(0, Ref<SoundController>, sound_, make<SoundController>());
  FIELD(0, Ref<MusicController>, music, make<MusicController>());
  void OnActorDestroy();
  void OnActorLoaded();
  void AddAudioListener();
};
