/*
 * Plays one track over and over as a small state machine that Update() drives. Play() loads at
 * once from silence, but from a playing track it first fades out, and the load follows when the
 * fade has run its course. The clip's arrival sets the source going and moves the state to
 * PLAYING.
 */
#include "sound/music/Music.h"

#include "engine/Node.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "sound/AudioManager.h"

DESCRIBE(Music)

float Music::musicVolume() const {
  GETTER(musicVolume);
  return _volumeRate * AudioManager::Instance()->volume->musicVolume();
}

void Music::Play(const std::string& path, float volumeRate) {
  SCRIPTED(Play, path, volumeRate);
  _path = path;
  _volumeRate = volumeRate;
  if (_state == MusicState::PLAYING) return FadeOut();
  // During a fade-out only the path and rate are replaced; Load() reads them at the end of the
  // fade, so the latest request wins.
  if (_state != MusicState::FADING_OUT) Load();
}

void Music::FadeOut() {
  _state = MusicState::FADING_OUT;
  _endFadingOutTimeStamp = eng::frameRealTimeD() + kFadeSeconds;
}

void Music::Load() {
  _state = MusicState::LOADING;
  request_.ask(_path, [this](const Ref<eng::SoundClip>& clip) {
    // Stop() was called while the clip was loading, so it must not start now.
    if (_state == MusicState::SLEEPING) return;
    const auto node = AudioManager::Instance()->gameObject();
    if (!clip || !node) return Stop();
    if (!_audioSource) _audioSource = addAudioSource(*node);
    _audioSource->clip = clip;
    // A looping source would never fall silent, and OnPlaying() needs that silence to put the
    // pause between two rounds.
    _audioSource->loop = false;
    // The fade has left the source at volume 0, so this must come before play().
    UpdateVolume();
    _audioSource->play();
    _state = MusicState::PLAYING;
  });
}

void Music::Stop() {
  SCRIPTED(Stop);
  if (_audioSource) _audioSource->stop();
  _state = MusicState::SLEEPING;
}

void Music::Update() {
  SCRIPTED(Update);
  if (_state == MusicState::PLAYING) OnPlaying();
  if (_state == MusicState::FADING_OUT) OnFadingOut();
}

// A source that waits for the end of its pause counts as playing, so this asks only once.
void Music::OnPlaying() {
  if (_audioSource && !_audioSource->playing()) _audioSource->play(kPauseSeconds);
}

void Music::OnFadingOut() {
  // The share of the fade still to come: with 1.5 of 3 seconds left it is 0.5, and a music volume
  // of 0.8 becomes 0.4.
  const float left = float(_endFadingOutTimeStamp - eng::frameRealTimeD()) / kFadeSeconds;
  if (_audioSource) _audioSource->volume = clamp01(std::max(left, 0.f) * musicVolume());
  if (left <= 0) Load();
}

void Music::CloseVolume() {
  SCRIPTED(CloseVolume);
  if (_audioSource) _audioSource->volume = 0;
}

void Music::ResetVolume() {
  SCRIPTED(ResetVolume);
  UpdateVolume();
}

void Music::UpdateVolume() {
  SCRIPTED(UpdateVolume);
  if (_audioSource) _audioSource->volume = clamp01(musicVolume());
}
