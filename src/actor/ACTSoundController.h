#pragma once
#include "actor/ACTAudioSourceManager.h"
#include "actor/data/events.h"

// The sounds of one actor. A new one cuts off the last one of the same purpose. Each play has an id to stop it by; 0
// means that nothing plays.
class ACTSoundController : public Object {
  CLASS(ACTSoundController, Object);
  explicit ACTSoundController(ACTActor& actor);

  // With the chance that the event states, one of its clips.
  uint32_t PlayHitSoundFX(const Ref<ACTEventSoundFX>& event);
  uint32_t PlayBeHitSoundFX(const Ref<ACTEventBeHitSoundFX>& event);
  uint32_t Play(const std::string& path, bool loop, int32_t type);  // type: ACTAudioSourceType
  Ref<ACTAudioSource> GetSpareAudioSource(int32_t type);
  void Stop();
  void Stop2(uint32_t id);
  void TempCloseVolume();  // silent until ResetTempVolume
  void ResetTempVolume();

 private:
  Ref<ACTAudioSourceManager> _audioSourceManager;
  bool _tempCloseVolume = false;
};
