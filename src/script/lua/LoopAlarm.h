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
  explicit LoopAlarm(lua_State* scripts);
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

 private:
  void watch(clockid_t clock);
  void step() { turn_.store(turn_.load(std::memory_order_relaxed) + 1, std::memory_order_relaxed); }

  lua_State* const scripts_;
  int depth_ = 0;
  std::atomic<uint64_t> turn_ = 0;  // odd while a call runs
  std::mutex mutex_;
  std::condition_variable wake_;
  bool ends_ = false;
  std::thread watcher_;
};

}  // namespace script
