#include "script/lua/LoopAlarm.h"

#include <pthread.h>
#include <time.h>

#include <cmath>
#include <lua.hpp>

#include "engine/system/Console.h"

namespace script {

// Runs between two steps of the script.
static void tellWhere(lua_State* L, lua_Debug*) {
  lua_sethook(L, nullptr, 0, 0);
  luaL_traceback(L, L, "a script has been running for seconds, perhaps in an endless loop", 0);
  eng::error(lua_tostring(L, -1));
  lua_pop(L, 1);
}

static double secondsOf(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

LoopAlarm::LoopAlarm(lua_State* scripts) : scripts_(scripts) {
  clockid_t clock;
  if (pthread_getcpuclockid(pthread_self(), &clock) == 0) watcher_ = std::thread([this, clock] { watch(clock); });
}

LoopAlarm::~LoopAlarm() {
  {
    const std::lock_guard lock(mutex_);
    ends_ = true;
  }
  wake_.notify_one();
  if (watcher_.joinable()) watcher_.join();
}

void LoopAlarm::watch(clockid_t clock) {
  const std::chrono::duration<double> pause(patience / 5);
  uint64_t watched = 0;
  double began = 0;
  std::unique_lock lock(mutex_);
  while (!wake_.wait_for(lock, pause, [this] { return ends_; })) {
    const uint64_t turn = turn_.load(std::memory_order_relaxed);
    const double now = secondsOf(clock);
    if (turn != watched) {
      watched = turn;
      began = now;
    } else if (turn % 2 == 1 && now - began > patience) {
      lua_sethook(scripts_, &tellWhere, LUA_MASKCOUNT, 1);  // the one call that another thread may make
      began = INFINITY;                                     // said once
    }
  }
}

}  // namespace script
