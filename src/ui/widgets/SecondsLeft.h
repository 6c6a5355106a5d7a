#pragma once
#include "ui/kit/KContainer.h"

// Counts whole seconds down for a view, which may have several. Hiding the view stops them.
//   SecondsLeft untilRevival_{this};
//   untilRevival_.start(10, [this](int32_t left) { digits_->Refresh(left); }, [this] { Revive(); });
//   untilBack_.startUntil(boss.revive_time, ...);  the same up to a second of the server's clock, which may be set anew
// `show` gets 10 at once, then 9 and so on; `onEnd` follows it at 0. Both may be none. For a label that only counts
// towards a point in time there is Countdown.
class SecondsLeft {
 public:
  using Show = Callback<void(int32_t left)>;
  explicit SecondsLeft(KContainer* view) : view_(view) {}
  SecondsLeft(const SecondsLeft&) = delete;
  ~SecondsLeft() { stop(); }

  void start(int32_t seconds, Show show, Callback<void()> onEnd);  // a running one starts anew
  void startUntil(int64_t stamp, Show show, Callback<void()> onEnd);
  void stop();
  bool isRunning() const { return timer_ != 0; }

 private:
  enum class Clock { Running, Server };
  double now() const;
  void begin(Clock clock, double end, Show show, Callback<void()> onEnd);
  void tick();

  KContainer* const view_;
  Clock clock_ = Clock::Running;
  double end_ = 0;  // in seconds of that clock
  int32_t shown_ = -1;
  Show show_;
  Callback<void()> onEnd_;
  uint32_t timer_ = 0;
  bool stopsWithView_ = false;
};
