#pragma once
#include "engine/Sound.h"
#include "sound/music/MusicTween.h"

// Plays a source as loud as the player wants music, and fades it.
class TessikAudioSource : public Object {
  CLASS(TessikAudioSource, Object);
  explicit TessikAudioSource(Handle<eng::Sound> audioSource) : _audioSource(audioSource) {}
  static float settingVolume();

  virtual void Play();
  void Stop();
  void Pause();
  void FadeOut(float fadeTime, const Callback<void()>& fadeOutFinishedACT);
  void FadeIn(float fadeTime, const Callback<void()>& fadeinFinishedACT);
  void endFade() { _musicTween->DeleteTimer(); }  // its action never runs
  void finishFade() { _musicTween->finish(); }
  bool isFadingOut() const { return _musicTween->isRunning() && fadesOut_; }

 private:
  void fade(float to, float fadeTime, const MusicTween::OnValue& finish);
  Handle<eng::Sound> _audioSource;
  Ref<MusicTween> _musicTween = make<MusicTween>();
  bool fadesOut_ = false;  // the fade that was begun last
};
