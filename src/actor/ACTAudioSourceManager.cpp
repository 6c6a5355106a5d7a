/*
 * Hands out the sources through which one actor is heard, chosen by purpose. Play asks
 * GetAudioSource for the source and passes it the next id of a counter. Attack sources sit in a
 * list that _asIndex walks round, while voice and hit have one each. Stops and volume changes
 * reach just the sources made so far.
 */
#include "actor/ACTAudioSourceManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTSystemDriver.h"
#include "kernel/Method.h"

DESCRIBE(ACTAudioSourceManager)

ACTAudioSourceManager::ACTAudioSourceManager(ACTActor& actor, int32_t maxAudioSourceCount)
    : _actor(&actor), _maxAudioSourceCount(maxAudioSourceCount) {}

Ref<ACTAudioSource> ACTAudioSourceManager::GetAudioSource(int32_t type) {
  SCRIPTED(GetAudioSource, type);
  switch (type) {
    case ACTAudioSourceType::AttackSound: return GetAttackSoundAudioSource();
    case ACTAudioSourceType::AttackVoice: return GetRoarAudioSource();
    case ACTAudioSourceType::BehitSound: return GetBeHitAudioSource();
    default: return nullptr;
  }
}

Ref<ACTAudioSource> ACTAudioSourceManager::GetAttackSoundAudioSource() {
  // The list grows until it covers the index, and the turn moves on before the source is returned.
  // With a limit of 3 the index runs 0, 1, 2, 0, so the fourth call gets the first source again.
  SCRIPTED(GetAttackSoundAudioSource);
  while (size_t(_asIndex) >= _audioSourceList.size()) _audioSourceList.push_back(make<ACTAudioSource>(*_actor));
  const auto source = _audioSourceList[_asIndex];
  asIndex(_asIndex + 1);
  return source;
}

Ref<ACTAudioSource> ACTAudioSourceManager::GetRoarAudioSource() {
  SCRIPTED(GetRoarAudioSource);
  if (!_roarAudioSource) _roarAudioSource = make<ACTAudioSource>(*_actor);
  return _roarAudioSource;
}

Ref<ACTAudioSource> ACTAudioSourceManager::GetBeHitAudioSource() {
  SCRIPTED(GetBeHitAudioSource);
  if (!_beHitAudioSource) _beHitAudioSource = make<ACTAudioSource>(*_actor);
  return _beHitAudioSource;
}

int32_t ACTAudioSourceManager::asIndex() const {
  GETTER(asIndex);
  return _asIndex;
}

void ACTAudioSourceManager::asIndex(int32_t value) {
  SETTER(asIndex, value);
  // The list is indexed with this value, so it must stay below the limit and must not be negative.
  _asIndex = std::abs(modulo(value, _maxAudioSourceCount));
}

uint32_t ACTAudioSourceManager::Play(int32_t type, const std::string& path, float volume, bool loop) {
  SCRIPTED(Play, type, path, volume, loop);
  // The counter goes up before its use, so the first id is 1, not the 0 that stands for no play.
  return GetAudioSource(type)->Play(++_idCounter, path, volume, loop);
}

void ACTAudioSourceManager::Stop() {
  SCRIPTED(Stop);
  // Walking a copy keeps the loop valid should a call change the list.
  for (const auto& source : std::vector(_audioSourceList)) source->Stop2();
  if (_roarAudioSource) _roarAudioSource->Stop2();
  if (_beHitAudioSource) _beHitAudioSource->Stop2();
}

void ACTAudioSourceManager::Stop2(uint32_t id) {
  SCRIPTED(Stop2, id);
  // The first attack source that reports a stop ends the search; the voice is tried only when none
  // did.
  for (const auto& source : std::vector(_audioSourceList))
    if (source->Stop(id)) return;
  if (_roarAudioSource) _roarAudioSource->Stop(id);
}

void ACTAudioSourceManager::TempCloseVolume() {
  SCRIPTED(TempCloseVolume);
  setAllVolumes(0);
}

void ACTAudioSourceManager::ResetTempVolume() {
  SCRIPTED(ResetTempVolume);
  // Sources return to the system's current volume, not to the one their sound was started with.
  setAllVolumes(ACTSystemDriver::running().soundVolume);
}

void ACTAudioSourceManager::setAllVolumes(float volume) {
  TempSetAttackAudioVolume(volume);
  TempSetRoarAudioVolume(volume);
  TempSetBeHitAudioVolume(volume);
}

void ACTAudioSourceManager::TempSetAttackAudioVolume(float volume) {
  SCRIPTED(TempSetAttackAudioVolume, volume);
  for (const auto& source : std::vector(_audioSourceList)) source->volume(volume);
}

void ACTAudioSourceManager::TempSetRoarAudioVolume(float volume) {
  SCRIPTED(TempSetRoarAudioVolume, volume);
  if (_roarAudioSource) _roarAudioSource->volume(volume);
}

void ACTAudioSourceManager::TempSetBeHitAudioVolume(float volume) {
  SCRIPTED(TempSetBeHitAudioVolume, volume);
  if (_beHitAudioSource) _beHitAudioSource->volume(volume);
}
