/*
 * Counts whole seconds down to an end time on either the local real-time clock or the server's.
 * Each tick reports a changed number and sets a timer for the next one, until 0 brings the end
 * callback. Hiding the view stops the count without that callback.
 */
#include "ui/widgets/SecondsLeft.h"

#include "core/Global.h"
#include "core/time/TimerHeap.h"

void SecondsLeft::start(int32_t seconds, Show show, Callback<void()> onEnd) {
  begin(Clock::Running, eng::realTimeD() + seconds, std::move(show), std::move(onEnd));
}

void SecondsLeft::startUntil(int64_t stamp, Show show, Callback<void()> onEnd) {
  begin(Clock::Server, double(stamp), std::move(show), std::move(onEnd));
}

double SecondsLeft::now() const {
  // The server's stamp is in milliseconds, while end_ is in seconds.
  return clock_ == Clock::Server ? double(Global::serverTimeStamp()) / 1000 : eng::realTimeD();
}

void SecondsLeft::begin(Clock clock, double end, Show show, Callback<void()> onEnd) {
  stop();
  clock_ = clock;
  end_ = end;
  // No count gives -1, so the first number is always reported.
  shown_ = -1;
  show_ = std::move(show);
  onEnd_ = std::move(onEnd);
  timer_ = TimerHeap::AddTimer(0, 0, [this] { tick(); });
  // One hook is enough until the view hides; it then clears the flag, and the next start sets
  // another.
  if (std::exchange(stopsWithView_, true)) return;
  view_->whenHidden([this] {
    stopsWithView_ = false;
    stop();
  });
}

void SecondsLeft::stop() {
  if (timer_ != 0) TimerHeap::DelTimer(std::exchange(timer_, 0));
}

// Each second is waited for by its own timer, so that late ones don't add up. The callbacks may close the view, or
// start the count again.
void SecondsLeft::tick() {
  constexpr double kRounding = 0.0001;  // 10 s are not 10.0000001, and thus 11
  const Ref<KContainer> alive = view_;
  // Copies, because a callback that starts the count again replaces the members while they run.
  const Show show = show_;
  const Callback<void()> onEnd = onEnd_;
  const double exactly = end_ - now() - kRounding;
  const auto left = int32_t(std::clamp<double>(std::ceil(exactly), 0, INT32_MAX));
  // Example: with 9.3 s left the number is 10, and 9.3 - 10 + 1 = 0.3 s remain until 9.
  const double untilNext = exactly - std::ceil(exactly) + 1;
  const bool isNew = std::exchange(shown_, left) != left;
  // Set before the callbacks, so that a stop or restart inside them finds this timer and deletes
  // it.
  timer_ = left == 0 ? 0 : TimerHeap::AddTimer(uint32_t(std::ceil(untilNext * 1000)), 0, [this] { tick(); });
  if (isNew) show.callIfAlive(left);
  if (left == 0) onEnd.callIfAlive();
}
