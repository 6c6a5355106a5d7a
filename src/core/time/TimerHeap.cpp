#include "core/time/TimerHeap.h"

#include "engine/Engine.h"
#include "kernel/Method.h"

namespace GameLoader::Utils::Timer {

DESCRIBE(FrameTimerHeap)

uint32_t Timers::AddTimer(uint32_t start, int32_t interval, Callback<void()> handler) {
  if (++lastId_ == TimerHeap::INVALID_ID) ++lastId_;
  uint32_t place = takePlace();
  Timer& timer = timers_[place];
  timer.handler = std::move(handler);
  timer.interval = interval;
  timer.id = lastId_;
  link(place);
  push({dueAfter(start), lastId_, place});
  return lastId_;
}

// A negative delay comes as a start just below 2^32, and is due at once. It can't reach back to before the clock's
// begin: a start of some weeks isn't mistaken for one.
uint64_t Timers::dueAfter(uint32_t start) const {
  constexpr uint64_t kTurn = uint64_t(1) << 32;
  const uint64_t due = clock_ + 1 + start;
  const bool isNegative = start >= kTurn / 2 && due >= kTurn;
  return isNegative ? due - kTurn : due;
}

void Timers::DelTimer(uint32_t id) {
  const Callback<void()> ended = end(id);  // it goes last: what it owns may call back
  if (queue_.size() < count_ + count_ / 2 + 64) return;
  std::erase_if(queue_, [&](const Due& due) { return timers_[due.place].id != due.id; });
  std::make_heap(queue_.begin(), queue_.end());
}

void Timers::Tick() {
  clock_ = nextClock(clock_);
  for (Callback<void()> handler; takeDue(handler);) handler();
}

void Timers::Reset() {
  std::vector<Timer> ended;
  timers_.swap(ended);
  heads_.clear();
  queue_.clear();
  free_ = kNone;
  count_ = lastId_ = 0;
  clock_ = 0;
}

// The next timer that is due leaves the queue, or returns to it for its next time. Timers whose target has ended leave
// without a call.
bool Timers::takeDue(Callback<void()>& handler) {
  handler = nullptr;
  while (!queue_.empty() && queue_.front().at <= clock_) {
    Due due = queue_.front();
    std::pop_heap(queue_.begin(), queue_.end());
    queue_.pop_back();
    if (!queue_.empty()) __builtin_prefetch(&timers_[queue_.front().place]);  // many are often due at once
    Timer& timer = timers_[due.place];
    if (timer.id != due.id) continue;
    bool targetEnded = timer.handler && timer.handler.dead();
    if (timer.interval > 0 && !targetEnded) {
      handler = timer.handler;
      push({due.at + timer.interval, due.id, due.place});
      return true;
    }
    handler = end(due.id);
    if (!targetEnded) return true;
  }
  return false;
}

void Timers::push(Due due) {
  queue_.push_back(due);
  std::push_heap(queue_.begin(), queue_.end());
}

uint32_t Timers::takePlace() {
  count_++;
  if (free_ != kNone) return std::exchange(free_, timers_[free_].next);
  timers_.emplace_back();
  if (timers_.size() > heads_.size()) {
    heads_.assign(std::max<size_t>(64, heads_.size() * 2), kNone);
    for (uint32_t i = 0; i + 1 < timers_.size(); i++)
      if (timers_[i].id != TimerHeap::INVALID_ID) link(i);
  }
  return uint32_t(timers_.size()) - 1;
}

void Timers::link(uint32_t place) {
  uint32_t& head = heads_[timers_[place].id & (heads_.size() - 1)];
  timers_[place].next = std::exchange(head, place);
}

// Takes a timer out and gives its handler; an empty one when there is no such timer.
Callback<void()> Timers::end(uint32_t id) {
  if (id == TimerHeap::INVALID_ID || heads_.empty()) return nullptr;
  uint32_t* link = &heads_[id & (heads_.size() - 1)];
  while (*link != kNone && timers_[*link].id != id) link = &timers_[*link].next;
  if (*link == kNone) return nullptr;
  uint32_t place = *link;
  Timer& timer = timers_[place];
  *link = timer.next;
  timer.id = TimerHeap::INVALID_ID;
  timer.next = std::exchange(free_, place);
  count_--;
  return std::move(timer.handler);
}

namespace {
class RealTimers : public Timers {
  uint64_t nextClock(uint64_t clock) override {
    if (!watch_) watch_.emplace();
    clock += watch_->ms();
    watch_->restart();
    return clock;
  }
  std::optional<eng::Stopwatch> watch_;  // runs from the first tick on
};

class FrameTimers : public Timers {
  uint64_t nextClock(uint64_t) override { return uint64_t(eng::gameTimeD() * 1000); }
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
