#pragma once
#include "kernel/Enum.h"
#include "sound/ClipRequest.h"

CONSTANTS(MusicState, SLEEPING = 0, LOADING = 1, PLAYING = 2, FADING_OUT = 3);

// Plays one track again and again, with a pause between. A new one begins when the old one has faded out.
class Music : public Object {
  CLASS(Music, Object);
  float musicVolume() const;
  void Play(const std::string& path, float volumeRate);
  void Stop();
  void Update();
  void CloseVolume();
  void ResetVolume();
  void UpdateVolume();

 private:
  static constexpr float kFadeSeconds = 3, kPauseSeconds = 3;
  void FadeOut();
  void Load();
  void OnFadingOut();
  void OnPlaying();

  int32_t _state = MusicState::SLEEPING;
  Handle<eng::Sound> _audioSource;
  std::string _path;
  float _volumeRate = 0;
  double _endFadingOutTimeStamp = 0;
  ClipRequest request_;
};
