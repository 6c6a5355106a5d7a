#include "core/time/ServerAlarm.h"

#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"

void ServerAlarm::set(const Date& moment, Callback<void()> action) {
  stop();
  const Duration wait = moment - TessikTimeUtil::GetServerDateTime();
  if (wait <= Duration() || wait > Duration::days(49)) return;  // as many milliseconds as a timer can count
  action_ = std::move(action);
  timer_ = FrameTimerHeap::AddTimer(uint32_t(wait.totalMilliseconds()), 0, [this] {
    timer_ = 0;
    const Callback<void()> action = std::exchange(action_, nullptr);
    action.callIfAlive();
  });
}

void ServerAlarm::stop() {
  if (timer_) FrameTimerHeap::DelTimer(std::exchange(timer_, 0));
  action_ = nullptr;
}
