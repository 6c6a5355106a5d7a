/*
 * Picks the SoundBase that plays an id, creates it when first needed and keeps it for reuse.
 * Lookup and volume changes run over all(), which includes the appointed sound, while Reset takes
 * only the common ones.
 */
#include "sound/SoundPool.h"

#include "events/CopyEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"

DESCRIBE(SoundPool)

Ref<SoundBase> SoundPool::GetSound(Handle<eng::Node> soundSlot, int32_t SoundID) {
  SCRIPTED(GetSound, soundSlot, SoundID);
  constexpr int32_t kFirstEffect = 10000;
  // Id 9999 goes to the appointed sound, 10000 to a common one.
  return SoundID < kFirstEffect ? GetAppointSound(soundSlot) : GetComSound(soundSlot);
}

Ref<SoundBase> SoundPool::GetAppointSound(Handle<eng::Node> soundSlot) {
  SCRIPTED(GetAppointSound, soundSlot);
  // The slot counts only at the first call; later ones get the existing sound, even if it is
  // playing.
  if (!_appointSound) _appointSound = make<SoundBase>(soundSlot);
  return _appointSound;
}

Ref<SoundBase> SoundPool::GetComSound(Handle<eng::Node> soundSlot) {
  SCRIPTED(GetComSound, soundSlot);
  for (const auto& sound : commonSounds_)
    if (sound->CanUse()) return sound;
  // Reached when each common sound is busy or still awaits a clip. The list grows by one and
  // doesn't shrink afterwards.
  return commonSounds_.emplace_back(make<SoundBase>(soundSlot));
}

std::vector<Ref<SoundBase>> SoundPool::all() const {
  auto sounds = commonSounds_;
  if (_appointSound) sounds.push_back(_appointSound);
  return sounds;
}

Ref<SoundBase> SoundPool::GetSoundById(uint32_t id) const {
  SCRIPTED(GetSoundById, id);
  for (const auto& sound : all())
    if (sound->id() == id) return sound;
  return nullptr;
}

void SoundPool::Reset() {
  SCRIPTED(Reset);
  // Loops over a copy, so a change to the list meanwhile can't invalidate the iteration.
  for (const auto& sound : std::vector(commonSounds_)) sound->Reset();
  // Listeners are told only after each common sound has stopped.
  EventDispatcher::TriggerEvent(CopyEvents::ResetSoundEnd);
}

void SoundPool::CloseVolume() {
  SCRIPTED(CloseVolume);
  for (const auto& sound : all()) sound->TempCloseVolume();
}

void SoundPool::ResetVolume() {
  SCRIPTED(ResetVolume);
  for (const auto& sound : all()) sound->ResetTempVolume();
}
