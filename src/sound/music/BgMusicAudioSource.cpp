/*
 * Hands out the channels of the background music and keeps them for reuse. Their sources share one
 * slot node, which is created at the first request, put on the model of a creature, and taken back
 * to the scene root when that model goes. Calls for stopping, volume and settings are passed on to
 * each channel that exists at that moment.
 */
#include "sound/music/BgMusicAudioSource.h"

#include "engine/Node.h"
#include "events/EventDispatcher.h"
#include "events/SettingEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BgMusicAudioSource)

void BgMusicAudioSource::made() {
  EventDispatcher::AddEventListener(SettingEvents::UPDATE_SYSTEM_SETTING,
                                    bind(this, &BgMusicAudioSource::onSettingChanged));
  AddEventListener();
  SCRIPTED_MADE();
}

void BgMusicAudioSource::AddEventListener() { SCRIPTED(AddEventListener); }

Ref<BgMusicInfo> BgMusicAudioSource::GetAudioSource(const Ref<EntityCreature>& target,
                                                    const Ref<GameData::music>& musicData, bool isLightMusic) {
  SCRIPTED(GetAudioSource, target, musicData, isLightMusic);
  // Without a table row there is no channel, so callers must be ready for none.
  if (!musicData) return nullptr;
  if (!_audioSourceSlot) {
    _audioSourceSlot = eng::create("BGM_Slot");
    _audioSourceSlot->keep();
    // A putSlotOn before this point had no effect, as there was no slot yet, so the new one is
    // attached here. Without a target it stays at the scene root until the next putSlotOn.
    if (target) putSlotOn(*target);
  }
  if (isLightMusic) {
    // The row is used only when the channel is made; a living light channel comes back with the
    // info it has. One that has lost its source is replaced.
    if (_lightMusic && _lightMusic->audioSource) return _lightMusic;
    _lightMusic = make<LightMusic>(addAudioSource(*_audioSourceSlot));
    _lightMusic->SetInfo(musicData);
    return _lightMusic;
  }
  // Rows with the same audioNum share a channel: if two rows both have 3, the second gets the
  // channel made for the first. An entry whose source is gone is overwritten below.
  if (const auto* known = _comMusic.tryGet(musicData->audioNum()); known && (*known)->audioSource) return *known;
  const auto channel = make<BgMusicInfo>(addAudioSource(*_audioSourceSlot));
  channel->SetInfo(musicData);
  _comMusic.set(musicData->audioNum(), channel);
  return channel;
}

void BgMusicAudioSource::putSlotOn(EntityCreature& carrier) {
  if (!_audioSourceSlot) return;
  carrier.RecordBGMSlot(_audioSourceSlot);
  carrier.SetBMGSlot(nullptr);
}

// AudioManager::OnActorDestroy calls this, so that the slot and its channels remain for the next
// model.
void BgMusicAudioSource::takeSlotOff() {
  if (!_audioSourceSlot) return;
  _audioSourceSlot->parent(nullptr);
  _audioSourceSlot->keep();
}

std::vector<Ref<BgMusicInfo>> BgMusicAudioSource::channels() const {
  // Collects references in a new list, so a caller's loop stays valid even if a channel is added
  // or replaced meanwhile.
  std::vector<Ref<BgMusicInfo>> all;
  if (_lightMusic) all.push_back(_lightMusic);
  for (const auto& [number, channel] : _comMusic) all.push_back(channel);
  return all;
}

void BgMusicAudioSource::StopAllBgMusic() {
  SCRIPTED(StopAllBgMusic);
  // Each channel fades over 1.5 seconds and is asked to do so whether it plays or not. With no
  // channels nothing happens.
  for (const auto& channel : channels()) channel->FadeOut(kStopSeconds, nullptr);
}

bool BgMusicAudioSource::CheckComIsPlaying() const {
  SCRIPTED(CheckComIsPlaying);
  for (const auto& [number, channel] : _comMusic)
    if (channel->isBusy()) return true;
  return false;
}

bool BgMusicAudioSource::CheckLightMusicIsPlaying() const {
  SCRIPTED(CheckLightMusicIsPlaying);
  return _lightMusic && _lightMusic->IsPlaying();
}

void BgMusicAudioSource::RandomPlayLightMusic() {
  SCRIPTED(RandomPlayLightMusic);
  if (_lightMusic) _lightMusic->RandomPlay();
}

void BgMusicAudioSource::OnChangeMusicVolume(float volume) {
  SCRIPTED(OnChangeMusicVolume, volume);
  for (const auto& channel : channels()) channel->volume(volume);
  // Channels made later don't receive this value here; it is only kept in the field.
  settingVolume = volume;
}

void BgMusicAudioSource::TempCloseVolume() {
  SCRIPTED(TempCloseVolume);
  for (const auto& channel : channels()) channel->TempCloseVolume();
}

void BgMusicAudioSource::ResetTempVolume() {
  SCRIPTED(ResetTempVolume);
  for (const auto& channel : channels()) channel->ResetTempVolume();
}

void BgMusicAudioSource::onSettingChanged(int32_t settingType) {
  // The music volume is derived from exactly these two settings, so a change of Sound, for
  // example, leaves the channels alone.
  if (settingType != SettingType::Music && settingType != SettingType::Silent) return;
  for (const auto& channel : channels()) channel->followSettings();
}
