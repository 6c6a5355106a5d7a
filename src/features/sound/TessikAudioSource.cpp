/*
 * Drives one audio source at the volume that the player's settings give; without a source Play and
 * Stop do nothing.
 */
#include "features/sound/TessikAudioSource.h"

#include "core/LoggerHelper.h"
#include "features/mainui/SettingData.h"
#include "world/player/PlayerDataManager.h"

DESCRIBE(TessikAudioSource)

float TessikAudioSource::settingVolume() {
  const auto settings = PlayerDataManager::Instance()->SettingData;
  // Silence is checked first, so it wins over the music level. Otherwise the level counts in
  // hundredths: 80 gives 0.8.
  if (settings->GetSettingValue(SettingType::Silent) == SettingData::SHIELD) return 0;
  return float(settings->GetSettingValue(SettingType::Music)) / 100;
}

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

void TessikAudioSource::FadeOut(float fadeTime, const Callback<void()>& fadeOutFinishedACT) {
  SCRIPTED(FadeOut, fadeTime, fadeOutFinishedACT);
  // On this path the caller's callback is not run.
  if (!_audioSource) return LoggerHelper::Error("[TessikAudioSource:FadeOut]=>_audioSource == null!");
  // The callbacks hold the source itself and not `this`. The source stops before the caller hears
  // that the fade is over.
  const auto finish = [source = _audioSource, fadeOutFinishedACT](float) {
    if (source) source->stop();
    fadeOutFinishedACT.callIfAlive();
  };
  _musicTween->Fade(_audioSource->volume, 0, fadeTime, 20, finish, [source = _audioSource](float volume) {
    if (source) source->volume = volume;
  });
}
