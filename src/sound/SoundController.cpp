/*
 * Starts a table row on a sound borrowed from SoundPool, at the volume that holds now. The
 * returned id names the pooled SoundBase and not the row, and Stop looks it up in the pool again.
 */
#include "sound/SoundController.h"

#include "kernel/Method.h"
#include "sound/AudioManager.h"
#include "sound/SoundPool.h"
#include "tables/system/soundHelpers.h"

DESCRIBE(SoundController)

uint32_t SoundController::Play(int32_t id, bool loop, const Callback<void()>& endCallback) {
  SCRIPTED(Play, id, loop, endCallback);
  if (!GameData::sound_helper::Contains(id)) return 0;
  const AudioManager& audio = *AudioManager::Instance();
  const auto sound = SoundPool::GetInstance()->GetSound(audio.gameObject(), id);
  // Matters above all for the shared voice sound, which may be busy; a common one is handed out
  // idle. It also refuses a sound that has lost its source.
  if (!sound->JudgePriority(GameData::sound_helper::Priority(id))) return 0;
  sound->Play(id, audio.volume->soundVolume(), loop, endCallback);
  return sound->id();
}

bool SoundController::Stop(uint32_t id) {
  SCRIPTED(Stop, id);
  const auto sound = SoundPool::GetInstance()->GetSoundById(id);
  if (sound) sound->Stop();
  return bool(sound);
}
