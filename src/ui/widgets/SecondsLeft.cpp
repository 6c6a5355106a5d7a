#include "ui/widgets/SecondsLeft.h"

#include "core/time/TimerHeap.h"

void SecondsLeft::start(int32_t seconds, Callback<void(int32_t left)> show, Callback<void()> onEnd) {
  stop();
  left_ = std::max(seconds, 0);
  show_ = std::move(show);
  onEnd_ = std::move(onEnd);
  timer_ = TimerHeap::AddTimer(0, 1000, [this] { tick(); });
  if (std::exchange(stopsWithView_, true)) return;
  view_->whenHidden([this] {
    stopsWithView_ = false;
    stop();
  });
}

void SecondsLeft::stop() {
  if (timer_ != 0) TimerHeap::DelTimer(std::exchange(timer_, 0));
}

// The callbacks may close the view, or start the count again.
void SecondsLeft::tick() {
  const Ref<KContainer> alive = view_;
  const auto show = show_;
  const auto onEnd = onEnd_;
  const int32_t left = left_--;
  if (left == 0) stop();
  show.callIfAlive(left);
  if (left == 0) onEnd.callIfAlive();
}
