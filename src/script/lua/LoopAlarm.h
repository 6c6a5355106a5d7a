#pragma once
#include <atomic>
#include <condition_variable>
#include <thread>

struct lua_State;

namespace script {

// An endless loop of a script stops the game: the log says where it is, once a call has kept the processor busy for
// some seconds.
class LoopAlarm {
 public:
  static inline double patience = 5;  // seconds of the processor's time
  explicit LoopAlarm(lua_State* scripts);  // it looks into their coroutines, too
  ~LoopAlarm();

  // Around each call of the scripts; calls within a call don't count.
  class Call {
   public:
    explicit Call(LoopAlarm& alarm) : alarm_(alarm) {
      if (alarm_.depth_++ == 0) alarm_.step();
    }
    Call(const Call&) = delete;
    ~Call() {
      if (--alarm_.depth_ == 0) alarm_.step();
    }

   private:
    LoopAlarm& alarm_;
  };

  // Around each turn of a coroutine, which has a stack of its own.
  class Coroutine {
   public:
    Coroutine(LoopAlarm& alarm, lua_State* stack) : alarm_(alarm), before_(alarm.lookAt(stack)) {}
    Coroutine(const Coroutine&) = delete;
    ~Coroutine() { alarm_.lookAt(before_); }

   private:
    LoopAlarm& alarm_;
    lua_State* const before_;
  };

 private:
  lua_State* lookAt(lua_State* stack);
  void watch(clockid_t clock);
  void step() { turn_.store(turn_.load(std::memory_order_relaxed) + 1, std::memory_order_relaxed); }

  int depth_ = 0;
  std::atomic<uint64_t> turn_ = 0;  // odd while a call runs
  std::mutex mutex_;
  lua_State* running_;  // the stack of the running coroutine, or that of the scripts
  std::condition_variable wake_;
  bool ends_ = false;
  std::thread watcher_;
};

}  // namespace script
