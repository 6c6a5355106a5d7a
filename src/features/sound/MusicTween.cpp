/*
 * Moves a value from start to end in even steps on a timer, one fade at a time: a new Fade ends
 * the one before.
 */
#include "features/sound/MusicTween.h"

#include "core/TimerHeap.h"

DESCRIBE(MusicTween)

void MusicTween::Fade(float startValue, float endValue, float fadeTime, int32_t interval, const OnValue& finishedFunc,
                      const OnValue& intervalFunc) {
  SCRIPTED(Fade, startValue, endValue, fadeTime, interval, finishedFunc, intervalFunc);
  // A fade of 2 seconds at an interval of 100 gives 20 steps; a very short one still gets 1.
  const int32_t steps = std::max(divide(trunc32(fadeTime * 1000), interval), 1);
  DeleteTimer();
  _timerID = TimerHeap::AddTimer(0, interval, [=, self = Ref<MusicTween>(this), step = 0]() mutable {
    const bool isLast = ++step >= steps;
    // Deleted before the callbacks, so that a fade started by one of them keeps its timer.
    if (isLast) self->DeleteTimer();
    intervalFunc.callIfAlive(std::lerp(startValue, endValue, float(step) / float(steps)));
    if (isLast) finishedFunc.callIfAlive(endValue);
  });
}

void MusicTween::ResetTimer() {
  SCRIPTED(ResetTimer);
  DeleteTimer();
}

void MusicTween::DeleteTimer() {
  SCRIPTED(DeleteTimer);
  TimerHeap::DelTimer(std::exchange(_timerID, 0));
}
