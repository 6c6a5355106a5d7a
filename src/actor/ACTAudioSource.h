#pragma once
#include "assets/Loan.h"
#include "engine/Sound.h"

class ACTActor;

// One emitter on a model. It plays the clip that was asked for last, when that arrives.
class ACTAudioSource : public Object {
  CLASS(ACTAudioSource, Object);
  explicit ACTAudioSource(ACTActor& actor);

  uint32_t Play(uint32_t id, const std::string& path, float volume, bool loop);
  void OnAudioClipLoaded(const Ref<eng::SoundClip>& clip);
  bool Stop(uint32_t id);  // only if this play is still on the emitter
  void Stop2();
  void volume(float value);

 private:
  Handle<eng::Sound> _audioSource;
  Loan<eng::SoundClip> clip_;
  uint32_t _id = 0;
  float _volume = 0;
  bool _loop = false;
};
