#pragma once
#include "engine/time.h"
#include "kernel/Callback.h"
#include "kernel/Type.h"

namespace GameLoader::Utils::Timer {

// Pending timers by the milliseconds of one clock. They run in Tick, and belong to the main thread.
class Timers {
 public:
  virtual ~Timers() = default;
  // Runs once after `start` ms and, with an interval above 0, every `interval` ms from then on.
  uint32_t AddTimer(uint32_t start, int32_t interval, Callback<void()> handler);
  void DelTimer(uint32_t id);  // one that isn't pending: nothing
  // What a handler throws ends this tick; the other timers that are due run in the next one.
  void Tick();
  void Reset();
  size_t pending() const { return count_; }

 protected:
  virtual uint64_t nextClock(uint64_t clock) = 0;  // milliseconds

 private:
  struct alignas(64) Timer {  // one cache line
    Callback<void()> handler;
    int32_t interval = 0;
    uint32_t id = 0;    // INVALID_ID: the place is free
    uint32_t next = 0;  // with the same head, or the next free place
  };
  struct Due {
    uint64_t at;
    uint32_t id, place;
    bool operator<(const Due& other) const { return at != other.at ? at > other.at : id > other.id; }  // soonest on top
  };
  uint64_t dueAfter(uint32_t start) const;
  void link(uint32_t place);
  uint32_t takePlace();
  Callback<void()> end(uint32_t id);
  void push(Due due);
  bool takeDue(Callback<void()>& handler);

  static constexpr uint32_t kNone = ~0u;
  std::vector<Timer> timers_;    // found through the low bits of their ids
  std::vector<uint32_t> heads_;  // a power of two
  uint32_t free_ = kNone, count_ = 0;
  std::vector<Due> queue_;  // a heap; ended timers stay in it until they come up or are too many
  uint64_t clock_ = 0;
  uint32_t lastId_ = 0;
};

// The calls under their usual names: TimerHeap::AddTimer(1000, 0, bind(this, &X::Close)).
template<class T> class TimerCalls {
 public:
  static constexpr uint32_t INVALID_ID = 0;
  static uint32_t AddTimer(uint32_t start, int32_t interval, Callback<void()> handler) {
    return T::timers().AddTimer(start, interval, std::move(handler));
  }
  template<class... A>
  requires(sizeof...(A) > 0) static uint32_t
      AddTimer(uint32_t start, int32_t interval, Callback<void(A...)> handler, std::type_identity_t<A>... arguments) {
    return AddTimer(start, interval, handler.with(arguments...));
  }
  static void DelTimer(uint32_t id) { T::timers().DelTimer(id); }
  static void Tick() { T::timers().Tick(); }
  static void Reset() { T::timers().Reset(); }
};

// Counts real time.
class TimerHeap : public TimerCalls<TimerHeap> {
 public:
  static Timers& timers();
};

// Counts the game's time, which slow motion slows down.
class FrameTimerHeap : public Object, public TimerCalls<FrameTimerHeap> {
  CLASS(FrameTimerHeap, Object);
  CONSTANT(uint32_t, INVALID_ID, 0);
  static Timers& timers();
};

}  // namespace GameLoader::Utils::Timer

using GameLoader::Utils::Timer::FrameTimerHeap;
using GameLoader::Utils::Timer::TimerHeap;
