#pragma once
#include "kernel/Enum.h"
#include "sound/ClipRequest.h"
#include "sound/TessikAudioSource.h"
#include "tables/system/soundTables.h"

CONSTANTS(MusicStatus, IDLE = 0, READY = 1);  // READY: its clip is on its way
CONSTANTS(MusicType, COMMUSIC = 0, LIGHTMUSIC = 1);

// One channel of the background music. Once its source is gone it does nothing.
class BgMusicInfo : public Object {
  CLASS(BgMusicInfo, Object);
  using Row = Ref<GameData::music>;
  explicit BgMusicInfo(Handle<eng::Sound> source) : audioSource(source), fader_(make<TessikAudioSource>(source)) {}
  FIELD(0, Handle<eng::Sound>, audioSource);
  int32_t ID() const;  // of the track asked for last
  int32_t status() const;
  float volume() const;
  void volume(float value);
  bool isBusy() const { return IsPlaying() || request_.pending(); }
  bool isFadingOut() const { return fader_->isFadingOut(); }

  void SetInfo(const Row& music);
  void SetAudioClip(const Row& musicData, const Callback<void()>& callBack);  // ends a fade; no clip, no callback
  void SetClipAndFadeIn(const Row& musicData, float fadeTime);
  void Play();
  void Stop();
  bool IsPlaying() const;
  void FadeOut(float fadeTime, const Callback<void()>& fadeOutFinishedACT);
  void FadeIn(float fadeTime, const Callback<void()>& fadeinFinishedACT);
  void Recover();
  float GetSettingVolume() const;
  void TempCloseVolume();
  void ResetTempVolume();
  void followSettings();

 private:
  Row _music;
  Ref<TessikAudioSource> fader_;
  ClipRequest request_;
};

// The channel of map and area music. When it has fallen silent, a track of the map follows after 3 to 6 seconds.
class LightMusic : public BgMusicInfo {
  CLASS(LightMusic, BgMusicInfo);
  using BgMusicInfo::BgMusicInfo;
  FIELD(0, Ref<GameData::music>, musicData);
  void RandomPlay();

 private:
  void replay();
  bool isReplayPending_ = false;
};
