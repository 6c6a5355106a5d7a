/*
 * Moves a value from start to end on a repeating timer, reporting each step to one callback and
 * the end to another.
 */
#include "sound/music/MusicTween.h"

#include "core/time/TimerHeap.h"
#include "kernel/Method.h"

DESCRIBE(MusicTween)

void MusicTween::Fade(float startValue, float endValue, float fadeTime, int32_t interval, const OnValue& finishedFunc,
                      const OnValue& intervalFunc) {
  SCRIPTED(Fade, startValue, endValue, fadeTime, interval, finishedFunc, intervalFunc);
  interval = std::max(interval, 1);
  // This also clears fade_, so it must come before the new course is stored.
  DeleteTimer();
  // Three seconds at an interval of 100 ms make 30 steps. At least one step is kept, so a fade
  // time of 0 still reaches its end.
  fade_ = {startValue, endValue, 0, std::max(trunc32(fadeTime * 1000) / interval, 1), finishedFunc, intervalFunc};
  _timerID = TimerHeap::AddTimer(0, interval, bind(this, &MusicTween::tick));
}

void MusicTween::tick() {
  fade_.ticks++;
  const Course fade = fade_;  // a callback may start the next fade
  const bool isLast = fade.ticks >= fade.allTicks;
  // The timer goes before the callbacks run; deleted after them, it could be that of a fade they
  // have just started.
  if (isLast) DeleteTimer();
  fade.onTick.callIfAlive(std::lerp(fade.from, fade.to, float(fade.ticks) / float(fade.allTicks)));
  if (isLast) fade.onEnd.callIfAlive(fade.to);
}

void MusicTween::finish() {
  if (!isRunning()) return;
  fade_.ticks = fade_.allTicks;
  tick();
}

void MusicTween::ResetTimer() {
  SCRIPTED(ResetTimer);
  DeleteTimer();
}

void MusicTween::DeleteTimer() {
  SCRIPTED(DeleteTimer);
  TimerHeap::DelTimer(std::exchange(_timerID, 0));
  fade_ = {};
}
