/*
 * Runs one channel of background music, which plays a table row on an audio source it does not
 * own. A new track goes through SetAudioClip, which remembers the row, asks for the clip and
 * starts playback or a fade-in from the callback once the clip has arrived. Volume changes over
 * time are left to fader_, and request_ holds the clip that is still on its way. LightMusic adds a
 * delayed restart, so that the map's track comes back some seconds after the channel has fallen
 * silent.
 */
#include "sound/music/BgMusicInfo.h"

#include "core/random/RandomHelper.h"
#include "core/time/TimerHeap.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "tables/system/soundHelpers.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(BgMusicInfo, LightMusic)

int32_t BgMusicInfo::ID() const {
  GETTER(ID);
  return _music ? _music->id() : 0;
}

int32_t BgMusicInfo::status() const {
  GETTER(status);
  return request_.pending() ? MusicStatus::READY : MusicStatus::IDLE;
}

float BgMusicInfo::volume() const {
  GETTER(volume);
  return audioSource ? audioSource->volume : 0;
}

void BgMusicInfo::volume(float value) {
  SETTER(volume, value);
  if (audioSource) audioSource->volume = value;
}

void BgMusicInfo::SetInfo(const Row& music) {
  SCRIPTED(SetInfo, music);
  _music = music;
}

void BgMusicInfo::SetAudioClip(const Row& musicData, const Callback<void()>& callBack) {
  SCRIPTED(SetAudioClip, musicData, callBack);
  if (!audioSource || !musicData) return;
  // A fade still running would go on changing the volume under the new track.
  fader_->endFade();
  // The row is stored before its clip arrives, so ID() already names the new track while the old
  // one may still sound.
  SetInfo(musicData);
  request_.ask(musicData->path(), [this, callBack](const Ref<eng::SoundClip>& clip) {
    if (!audioSource) return;
    // The old track sounds until this point. A failed load ends it too: the clip becomes null and
    // callBack is not called.
    audioSource->stop();
    audioSource->clip = clip;
    audioSource->loop = false;
    if (clip) callBack.callIfAlive();
  });
}

void BgMusicInfo::SetClipAndFadeIn(const Row& musicData, float fadeTime) {
  SCRIPTED(SetClipAndFadeIn, musicData, fadeTime);
  SetAudioClip(musicData, [this, fadeTime] { FadeIn(fadeTime, nullptr); });
}

void BgMusicInfo::Play() {
  SCRIPTED(Play);
  fader_->Play();
}

void BgMusicInfo::Stop() {
  SCRIPTED(Stop);
  fader_->Stop();
}

bool BgMusicInfo::IsPlaying() const {
  SCRIPTED(IsPlaying);
  return audioSource && audioSource->playing();
}

void BgMusicInfo::FadeOut(float fadeTime, const Callback<void()>& fadeOutFinishedACT) {
  SCRIPTED(FadeOut, fadeTime, fadeOutFinishedACT);
  if (!audioSource) return;
  // A clip still on its way would otherwise arrive during the fade and replace the track that is
  // fading.
  request_.cancel();
  fader_->FadeOut(fadeTime, [this, fadeOutFinishedACT] {
    // The clip is dropped before the caller is told, because the caller may ask for the next track
    // at once and that must not be cleared.
    Recover();
    fadeOutFinishedACT.callIfAlive();
  });
}

void BgMusicInfo::FadeIn(float fadeTime, const Callback<void()>& fadeinFinishedACT) {
  SCRIPTED(FadeIn, fadeTime, fadeinFinishedACT);
  if (audioSource) fader_->FadeIn(fadeTime, fadeinFinishedACT);
}

void BgMusicInfo::Recover() {
  SCRIPTED(Recover);
  if (audioSource) audioSource->clip = nullptr;
}

float BgMusicInfo::GetSettingVolume() const {
  SCRIPTED(GetSettingVolume);
  // The setting counts in hundredths, so 80 gives a volume of 0.8.
  return float(ofPlayer<SettingData>()->GetSettingValue(SettingType::Music)) / 100;
}

void BgMusicInfo::TempCloseVolume() {
  SCRIPTED(TempCloseVolume);
  volume(0);
}

void BgMusicInfo::ResetTempVolume() {
  SCRIPTED(ResetTempVolume);
  volume(TessikAudioSource::settingVolume());
}

void BgMusicInfo::followSettings() {
  // A fade-out is heading for silence, so the new setting must not lift the volume again.
  if (isFadingOut()) return;
  fader_->finishFade();  // it aims at the old volume
  ResetTempVolume();
}

void LightMusic::RandomPlay() {
  SCRIPTED(RandomPlay);
  // The row is renewed on each call, even while a replay is pending, so replay() takes the track
  // of the latest map asked for.
  musicData = GameData::music_helper::GetInstance()->GetBgMusicData(GameSceneManager::GetInstance()->curMapID());
  if (!musicData || isBusy() || isReplayPending_) return;
  // Repeated calls during the wait must not add further timers; replay() clears the flag.
  isReplayPending_ = true;
  TimerHeap::AddTimer(uint32_t(Tessik::Util::RandomHelper::GetRandomInt(3000, 6000)), 0,
                      bind(this, &LightMusic::replay));
}

void LightMusic::replay() {
  isReplayPending_ = false;
  // The channel may have been given another track during the wait, so both conditions are tested
  // again. A row that has become null is ignored by SetAudioClip.
  if (!isBusy() && !isFadingOut()) SetAudioClip(musicData, [this] { Play(); });
}
