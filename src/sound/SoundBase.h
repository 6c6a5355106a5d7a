#pragma once
#include "kernel/Enum.h"
#include "sound/ClipRequest.h"

CONSTANTS(SoundBaseStatus, IDLE = 0, LOADING = 1, USING = 2);

// One sound of the pool, with a source of its own.
class SoundBase : public Object {
  CLASS(SoundBase, Object);
  explicit SoundBase(Handle<eng::Node> soundSlot);
  FIELD(0, Handle<eng::Sound>, audioSource);
  static uint32_t GetID();
  uint32_t id() const;
  int32_t priority() const;
  int32_t status() const;
  void status(int32_t value);

  bool CanUse() const;
  bool JudgePriority(int32_t targetPriority) const;  // may a sound of that priority take this one's place?
  void Play(int32_t soundID, float volume, bool loop, const Callback<void()>& endCallback);
  void SetAudioSource(const Ref<eng::SoundClip>& clip, float volume, bool loop);
  bool CheckIsPlaying() const;
  void Update();
  void End();    // with the callback
  void Stop();   // without it
  void Reset();  // also gives up a clip that is on its way
  void TempCloseVolume();
  void ResetTempVolume();

 private:
  STATIC_FIELD(uint32_t, _idCounter);
  uint32_t _id;
  int32_t _priority = 0, _status = SoundBaseStatus::IDLE;
  Callback<void()> _endCallback;
  ClipRequest request_;
};
