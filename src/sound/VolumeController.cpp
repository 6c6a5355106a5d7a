/*
 * Derives volumes from the player's settings and from a temporary closed flag. Close and Reset
 * push a change to the music, the pooled sounds and the creatures in the world, while the getters
 * serve sounds that start later. Separately, the settings event subscribed to in made refreshes
 * the music and the interface volume.
 */
#include "sound/VolumeController.h"

#include "actor/ACTActor.h"
#include "actor/ACTSoundController.h"
#include "actor/ACTSystemDriver.h"
#include "events/EventDispatcher.h"
#include "events/SettingEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "sound/AudioManager.h"
#include "sound/SoundPool.h"
#include "ui/kit/KComponentUtil.h"
#include "world/entities/EntityCreature.h"
#include "world/player/ofPlayer.h"

DESCRIBE(VolumeController)

static float volumeOfSetting(int32_t type) {
  const auto settings = ofPlayer<SettingData>();
  // Silence overrides the single volumes: a Sound value of 80 gives 0.8, but 0 while Silent equals
  // SHIELD.
  if (settings->GetSettingValue(SettingType::Silent) == SettingData::SHIELD) return 0;
  return float(settings->GetSettingValue(type)) / 100;
}

static void forSoundsOfCreatures(void (ACTSoundController::*change)()) {
  for (const auto& [id, entity] : *TessikWorld::Entities()) {
    // Entities of other kinds, creatures whose actor is absent and actors without a sound
    // controller are passed over.
    const auto creature = cast<EntityCreature>(entity);
    if (!creature || !creature->actor()) continue;
    if (const auto sounds = creature->actor()->soundController) (*sounds.*change)();
  }
}

float VolumeController::chosenSoundVolume() { return volumeOfSetting(SettingType::Sound); }
float VolumeController::chosenMusicVolume() { return volumeOfSetting(SettingType::Music); }

void VolumeController::made() {
  AddEventListeners();
  SCRIPTED_MADE();
}

float VolumeController::soundVolume() const {
  GETTER(soundVolume);
  // Makes a sound that starts while the volume is closed silent as well, not just those that Close
  // reached.
  if (_isClosed) return 0;
  const ACTSystemDriver* actors = ACTSystemDriver::GetInstance();
  // The driver's own volume takes precedence while a driver exists; the setting is only the
  // fallback.
  return actors ? actors->soundVolume : chosenSoundVolume();
}

float VolumeController::musicVolume() const {
  GETTER(musicVolume);
  return _isClosed ? 0 : chosenMusicVolume();
}

bool VolumeController::closed() const {
  GETTER(closed);
  return _isClosed;
}

void VolumeController::Close() {
  SCRIPTED(Close);
  // This and the next two calls reach only what exists now; the flag covers what starts later.
  AudioManager::Instance()->music->CloseVolume();
  SoundPool::GetInstance()->CloseVolume();
  CloseEntityVolume();
  _isClosed = true;
}

void VolumeController::Reset() {
  SCRIPTED(Reset);
  // Has to be cleared first: SoundBase::ResetTempVolume asks soundVolume(), which would still
  // answer 0.
  _isClosed = false;
  AudioManager::Instance()->music->ResetVolume();
  SoundPool::GetInstance()->ResetVolume();
  ResetEntityVolume();
}

void VolumeController::CloseEntityVolume() {
  SCRIPTED(CloseEntityVolume);
  forSoundsOfCreatures(&ACTSoundController::TempCloseVolume);
}

void VolumeController::ResetEntityVolume() {
  SCRIPTED(ResetEntityVolume);
  forSoundsOfCreatures(&ACTSoundController::ResetTempVolume);
}

void VolumeController::AddEventListeners() {
  SCRIPTED(AddEventListeners);
  EventDispatcher::AddEventListener(SettingEvents::UPDATE_SYSTEM_SETTING,
                                    bind(this, &VolumeController::OnUpdateSystemSetting));
}

void VolumeController::OnUpdateSystemSetting(int32_t settingType) {
  SCRIPTED(OnUpdateSystemSetting, settingType);
  // Silent takes both branches because both volumes depend on it, whereas Music and Sound take one
  // each.
  if (settingType == SettingType::Silent || settingType == SettingType::Music)
    AudioManager::Instance()->music->UpdateVolume();
  if (settingType == SettingType::Silent || settingType == SettingType::Sound)
    KComponentAudioCollective::audioVolume = chosenSoundVolume();
}
