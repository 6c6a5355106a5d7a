/*
 * Runs callbacks when a millisecond clock reaches their due time. AddTimer puts the handler into
 * pending_ and its due time into the heap queue_; Tick advances the clock and calls what is due.
 * DelTimer takes the handler out of pending_, and a queue entry left behind is skipped later. The
 * lock covers this shared state but not the calls, so a handler may add or delete timers itself.
 */
#include "core/TimerHeap.h"

#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameLoader::Utils::Timer {

DESCRIBE(FrameTimerHeap)

uint32_t Timers::AddTimer(uint32_t start, int32_t interval, Callback<void()> handler) {
  std::lock_guard guard(lock_);
  // Skips INVALID_ID when the counter wraps round, so no timer ever gets it.
  if (++lastId_ == TimerHeap::INVALID_ID) ++lastId_;
  pending_.add(lastId_, {std::move(handler), interval});
  // The extra 1 puts a timer without delay after the current clock: at clock 500 it is due at 501,
  // so one added by a handler waits for a later tick.
  push({start + clock_ + 1, lastId_});  // modulo 2^32: a negative delay is due at once
  return lastId_;
}

void Timers::DelTimer(uint32_t id) {
  Callback<void()> removed;  // ends after the lock: what it owns may come back here
  std::lock_guard guard(lock_);
  Pending* timer = pending_.tryGet(id);
  if (!timer) return;
  removed = std::move(timer->handler);
  pending_.remove(id);
  // Leftover entries are swept out only when they pile up: with 10 timers pending, once the queue
  // holds 84.
  if (queue_.size() < 2 * pending_.size() + 64) return;
  std::erase_if(queue_, [&](const Due& due) { return !pending_.has(due.id); });
  // Erasing breaks the heap order that push_heap and pop_heap rely on.
  std::make_heap(queue_.begin(), queue_.end());
}

void Timers::Tick() {
  {
    std::lock_guard guard(lock_);
    clock_ = nextClock(clock_);
  }
  // Taken one by one, so a handler can still stop another timer that is due in the same tick.
  for (Callback<void()> handler; takeDue(handler);) handler();
}

void Timers::Reset() {
  decltype(pending_) removed;
  std::lock_guard guard(lock_);
  // Ids are given out afresh after this, so an id from before must not be used any more.
  clock_ = lastId_ = 0;
  queue_.clear();
  pending_.swap(removed);
}

void Timers::push(Due due) {
  queue_.push_back(due);
  std::push_heap(queue_.begin(), queue_.end());
}

// The handler of the next timer that is due. Timers whose target has ended leave without a call.
bool Timers::takeDue(Callback<void()>& handler) {
  // Lets go of the previous handler before locking, because what it owns may call back here.
  handler = nullptr;
  std::lock_guard guard(lock_);
  while (!queue_.empty() && queue_.front().at <= clock_) {
    Due due = queue_.front();
    std::pop_heap(queue_.begin(), queue_.end());
    queue_.pop_back();
    Pending* timer = pending_.tryGet(due.id);
    if (!timer) continue;
    bool ended = timer->handler && timer->handler.dead();
    if (timer->interval > 0 && !ended) {
      // Counts from the due time, not from the clock, so late ticks do not shift the rhythm. With
      // interval 100, due at 501 and a clock of 750, it runs for 501, 601 and 701, then waits for
      // 801.
      push({due.at + timer->interval, due.id});
      handler = timer->handler;
      return true;
    }
    handler = std::move(timer->handler);
    pending_.remove(due.id);
    if (!ended) return true;
  }
  return false;
}

namespace {
class RealTimers : public Timers {
  uint32_t nextClock(uint32_t clock) override {
    // The first tick starts the watch, so time before it does not count.
    if (!watch_) watch_.emplace();
    clock += uint32_t(watch_->ms());
    watch_->restart();
    return clock;
  }
  std::optional<eng::Stopwatch> watch_;  // runs from the first tick on
};

class FrameTimers : public Timers {
  // Ignores the previous clock and follows the game time: 2.5 seconds give 2500.
  uint32_t nextClock(uint32_t) override { return low32(eng::gameTime() * 1000.f); }
};
}  // namespace

static uint32_t addTimer(uint32_t start, int32_t interval, Ref<Callable> handler) {
  return FrameTimerHeap::AddTimer(start, interval, handler);
}
OPEN_STATIC(FrameTimerHeap, AddTimer, &addTimer);
OPEN_STATIC(FrameTimerHeap, DelTimer, &FrameTimerHeap::DelTimer);
OPEN_STATIC(FrameTimerHeap, Tick, &FrameTimerHeap::Tick);
OPEN_STATIC(FrameTimerHeap, Reset, &FrameTimerHeap::Reset);

Timers& TimerHeap::timers() { return eng::single<RealTimers>(); }
Timers& FrameTimerHeap::timers() { return eng::single<FrameTimers>(); }

}  // namespace GameLoader::Utils::Timer
