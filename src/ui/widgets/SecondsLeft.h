#pragma once
#include "ui/kit/KContainer.h"

// Counts whole seconds down for a view, which may have several. Hiding the view stops them.
//   SecondsLeft untilRevival_{this};
//   untilRevival_.start(10, [this](int32_t left) { digits_->Refresh(left); }, [this] { Revive(); });
// `show` gets 10 at once, then 9 and so on; `onEnd` follows it at 0. Both may be none. For a label that only counts
// towards a point in time there is Countdown.
class SecondsLeft {
 public:
  explicit SecondsLeft(KContainer* view) : view_(view) {}
  SecondsLeft(const SecondsLeft&) = delete;
  ~SecondsLeft() { stop(); }

  void start(int32_t seconds, Callback<void(int32_t left)> show, Callback<void()> onEnd);  // a running one starts anew
  void stop();
  bool isRunning() const { return timer_ != 0; }

 private:
  void tick();

  KContainer* const view_;
  Callback<void(int32_t)> show_;
  Callback<void()> onEnd_;
  int32_t left_ = 0;
  uint32_t timer_ = 0;
  bool stopsWithView_ = false;
};
