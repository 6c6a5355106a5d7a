#pragma once
#include "actor/ACTAudioSource.h"

CONSTANTS(ACTAudioSourceType, AttackSound = 0, AttackVoice = 1, BehitSound = 2);

// The emitters of one actor, made at first use: some that take turns for attacks, one for the voice, one for hits.
class ACTAudioSourceManager : public Object {
  CLASS(ACTAudioSourceManager, Object);
  ACTAudioSourceManager(ACTActor& actor, int32_t maxAudioSourceCount);

  Ref<ACTAudioSource> GetAudioSource(int32_t type);  // none for an unknown purpose
  Ref<ACTAudioSource> GetAttackSoundAudioSource();
  Ref<ACTAudioSource> GetRoarAudioSource();
  Ref<ACTAudioSource> GetBeHitAudioSource();
  int32_t asIndex() const;  // whose turn it is
  void asIndex(int32_t value);

  uint32_t Play(int32_t type, const std::string& path, float volume, bool loop);  // the id of this play
  void Stop();
  void Stop2(uint32_t id);  // the sound of a hit can't be stopped by its id

  void TempCloseVolume();
  void ResetTempVolume();
  void TempSetAttackAudioVolume(float volume);
  void TempSetRoarAudioVolume(float volume);
  void TempSetBeHitAudioVolume(float volume);

 private:
  void setAllVolumes(float volume);

  Handle<ACTActor> _actor;
  std::vector<Ref<ACTAudioSource>> _audioSourceList;
  Ref<ACTAudioSource> _roarAudioSource, _beHitAudioSource;
  int32_t _maxAudioSourceCount, _asIndex = 0;
  uint32_t _idCounter = 0;
};
