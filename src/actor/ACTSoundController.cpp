/*
 * Decides whether a sound of an actor is played, which clip, and how loud, then leaves the playing
 * to its ACTAudioSourceManager. The two event methods draw a clip by chance and go through Play,
 * which applies the system's volume and the temporary silence. An id of 0 comes back when no clip
 * was drawn or the volume is about zero.
 */
#include "actor/ACTSoundController.h"

#include "actor/ACTSystemDriver.h"
#include "engine/random.h"
#include "kernel/Method.h"

DESCRIBE(ACTSoundController)

// None when the chance, in percent, is against it.
template<class T> static Ref<T> drawClip(const std::vector<Ref<T>>& clips, float chance) {
  if (clips.empty()) return nullptr;
  // A chance of 25 needs a draw below 0.25. From 100 on the second test makes the sound certain,
  // whatever was drawn.
  const bool sounds = eng::unitFloat() < chance * 0.01f || chance >= 100;
  // The remainder picks the clip: a draw of 7 among 3 clips gives index 1.
  return sounds ? clips[eng::range(0, 1000) % clips.size()] : nullptr;
}

// With a limit of 1 the turn goes back to 0 after each attack sound, so all of them share one
// source.
ACTSoundController::ACTSoundController(ACTActor& actor) : _audioSourceManager(make<ACTAudioSourceManager>(actor, 1)) {}

uint32_t ACTSoundController::PlayHitSoundFX(const Ref<ACTEventSoundFX>& event) {
  SCRIPTED(PlayHitSoundFX, event);
  const auto clip = drawClip(event->HitSoundList, event->PlayRate);
  const bool isVoice = event->actsoundType != ACTSoundType::AttackSound;
  return clip
             ? Play(clip->Clip_Name, false, isVoice ? ACTAudioSourceType::AttackVoice : ACTAudioSourceType::AttackSound)
             : 0;
}

uint32_t ACTSoundController::PlayBeHitSoundFX(const Ref<ACTEventBeHitSoundFX>& event) {
  SCRIPTED(PlayBeHitSoundFX, event);
  const auto clip = drawClip(event->BeHitSoundList, event->PlayRate);
  return clip ? Play(clip->Clip_Name, false, ACTAudioSourceType::BehitSound) : 0;
}

uint32_t ACTSoundController::Play(const std::string& path, bool loop, int32_t type) {
  SCRIPTED(Play, path, loop, type);
  const float volume = ACTSystemDriver::running().soundVolume;
  // While temporarily closed, a sound still starts at volume 0 and has its id, so a loop can
  // become audible after ResetTempVolume. With the system's volume near zero nothing starts.
  return nearly(volume, 0) ? 0 : _audioSourceManager->Play(type, path, _tempCloseVolume ? 0 : volume, loop);
}

Ref<ACTAudioSource> ACTSoundController::GetSpareAudioSource(int32_t type) {
  SCRIPTED(GetSpareAudioSource, type);
  return _audioSourceManager->GetAudioSource(type);
}

void ACTSoundController::Stop() {
  SCRIPTED(Stop);
  _audioSourceManager->Stop();
}

void ACTSoundController::Stop2(uint32_t id) {
  SCRIPTED(Stop2, id);
  _audioSourceManager->Stop2(id);
}

void ACTSoundController::TempCloseVolume() {
  SCRIPTED(TempCloseVolume);
  // The manager silences the sources that exist; the flag covers sounds started afterwards.
  _tempCloseVolume = true;
  _audioSourceManager->TempCloseVolume();
}

void ACTSoundController::ResetTempVolume() {
  SCRIPTED(ResetTempVolume);
  _tempCloseVolume = false;
  _audioSourceManager->ResetTempVolume();
}
