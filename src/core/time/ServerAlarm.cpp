#include "core/time/ServerAlarm.h"

#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"

void ServerAlarm::set(const Date& moment, Callback<void()> action) {
  stop();
  const Duration wait = moment - TessikTimeUtil::GetServerDateTime();
  constexpr int kLongestSession = 49;  // days
  if (wait <= Duration() || wait > Duration::days(kLongestSession)) return;
  moment_ = moment;
  action_ = std::move(action);
  lookAgainIn(wait);
}

// Timers may run late, and the server's clock may be set: it is looked at again after ten seconds at most.
void ServerAlarm::lookAgainIn(Duration wait) {
  constexpr double kMostMs = 10000;
  timer_ = FrameTimerHeap::AddTimer(uint32_t(std::min(wait.totalMilliseconds(), kMostMs)), 0, [this] {
    timer_ = 0;
    const Duration left = moment_ - TessikTimeUtil::GetServerDateTime();
    if (left > Duration()) return lookAgainIn(left);
    const Callback<void()> action = std::exchange(action_, nullptr);
    action.callIfAlive();
  });
}

void ServerAlarm::stop() {
  if (timer_) FrameTimerHeap::DelTimer(std::exchange(timer_, 0));
  action_ = nullptr;
}
