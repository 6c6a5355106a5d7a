/*
 * Plays a music source at the volume from the settings and ramps that volume with a tween. Both
 * directions go through fade(), whose step callback writes the volume, and they differ in what
 * they do at the finish. The callbacks hold the source as a handle and test it, because it may
 * vanish during a fade.
 */
#include "sound/TessikAudioSource.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "sound/VolumeController.h"

DESCRIBE(TessikAudioSource)

float TessikAudioSource::settingVolume() { return VolumeController::chosenMusicVolume(); }

void TessikAudioSource::Play() {
  SCRIPTED(Play);
  if (!_audioSource) return;
  _audioSource->volume = settingVolume();
  _audioSource->play();
}

void TessikAudioSource::Stop() {
  SCRIPTED(Stop);
  if (_audioSource) _audioSource->stop();
}

void TessikAudioSource::Pause() {
  SCRIPTED(Pause);
  if (_audioSource) _audioSource->hold();
}

void TessikAudioSource::fade(float to, float fadeTime, const MusicTween::OnValue& finish) {
  // Starts at the present volume, so a fade-out that begins at 0.3 runs from 0.3 to 0 without a
  // jump.
  _musicTween->Fade(_audioSource->volume, to, fadeTime, 20, finish, [source = _audioSource](float volume) {
    if (source) source->volume = volume;
  });
}

void TessikAudioSource::FadeOut(float fadeTime, const Callback<void()>& fadeOutFinishedACT) {
  SCRIPTED(FadeOut, fadeTime, fadeOutFinishedACT);
  // The action isn't run in this case, so a caller can't count on it when the source is gone.
  if (!_audioSource) return LoggerHelper::Error("[TessikAudioSource:FadeOut]=>_audioSource == null!");
  fadesOut_ = true;
  fade(0, fadeTime, [source = _audioSource, fadeOutFinishedACT](float) {
    // Stops before the action, which may then start the source again.
    if (source) source->stop();
    fadeOutFinishedACT.callIfAlive();
  });
}

void TessikAudioSource::FadeIn(float fadeTime, const Callback<void()>& fadeinFinishedACT) {
  SCRIPTED(FadeIn, fadeTime, fadeinFinishedACT);
  if (!_audioSource) return LoggerHelper::Error("[TessikAudioSource:FadeIn]=>_audioSource == null!");
  // Set before fade() reads it as the starting value and before play(), so nothing is heard at the
  // old volume.
  _audioSource->volume = 0;
  fadesOut_ = false;
  fade(settingVolume(), fadeTime, [fadeinFinishedACT](float) { fadeinFinishedACT.callIfAlive(); });
  _audioSource->play();
}
