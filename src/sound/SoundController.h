#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Plays the rows of the sound table. Ids below 10000 are voice lines, of which one sounds at a time.
class SoundController : public Object {
  CLASS(SoundController, Object);
  // The id to stop it with; 0 when nothing was started. The callback runs when the sound ends by itself.
  uint32_t Play(int32_t id, bool loop, const Callback<void()>& endCallback);
  bool Stop(uint32_t id);
};
