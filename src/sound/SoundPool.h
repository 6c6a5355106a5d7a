#pragma once
#include "core/Singleton.h"
#include "sound/SoundBase.h"

// Keeps the sounds: the appointed one, which all voice lines share, and as many common ones as ever played together.
class SoundPool : public Object, public Singleton<SoundPool> {
  CLASS(SoundPool, Object);
  static SoundPool* GetInstance() { return Instance(); }
  Ref<SoundBase> GetSound(Handle<eng::Node> soundSlot, int32_t SoundID);
  Ref<SoundBase> GetAppointSound(Handle<eng::Node> soundSlot);
  Ref<SoundBase> GetComSound(Handle<eng::Node> soundSlot);
  Ref<SoundBase> GetSoundById(uint32_t id) const;  // none when unknown
  void Reset();                                    // a voice line goes on
  void CloseVolume();
  void ResetVolume();

 private:
  std::vector<Ref<SoundBase>> all() const;
  std::vector<Ref<SoundBase>> commonSounds_;
  Ref<SoundBase> _appointSound;
};
