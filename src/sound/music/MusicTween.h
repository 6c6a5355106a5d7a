#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Moves a volume in equal steps of real time. A new fade ends the old one, which then never finishes.
class MusicTween : public Object {
  CLASS(MusicTween, Object);
  using OnValue = Callback<void(float)>;
  void Fade(float startValue, float endValue, float fadeTime, int32_t interval, const OnValue& finishedFunc,
            const OnValue& intervalFunc);
  void ResetTimer();
  void DeleteTimer();
  bool isRunning() const { return _timerID != 0; }
  void finish();  // with its last step, now

 private:
  struct Course {
    float from = 0, to = 0;
    int32_t ticks = 0, allTicks = 1;
    OnValue onEnd, onTick;
  };
  void tick();
  Course fade_;
  uint32_t _timerID = 0;
};
